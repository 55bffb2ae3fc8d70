; The console reads from install-lang.txt in which language it opens for the first time.
; A silent install is an update: nobody chose a language, and the old folder goes, so the earlier choice moves over.

!macro customInit
  Var /GLOBAL installLanguage
  StrCpy $installLanguage $LANGUAGE
  ${If} ${Silent}
    ClearErrors
    FileOpen $0 "$INSTDIR\install-lang.txt" r
    ${IfNot} ${Errors}
      FileRead $0 $installLanguage
      FileClose $0
    ${EndIf}
  ${EndIf}
!macroend

!macro customInstall
  FileOpen $0 "$INSTDIR\install-lang.txt" w
  FileWrite $0 $installLanguage
  FileClose $0
!macroend

; An update that Windows still has in mind must not bring back what is removed here.
!macro customUnInstall
  ${IfNot} ${isUpdated}
    DeleteRegValue HKCU "Software\Microsoft\Windows\CurrentVersion\RunOnce" "KelvoConsoleUpdateRepair"
  ${EndIf}
!macroend
