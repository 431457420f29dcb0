namespace Rokkaku.Game.Framework;

/// <summary>How clicks select a button: a Normal one can't be selected. A second click deselects a Toggle one, but not a Keep one.</summary>
public enum EButtonType { Button_Type_Normal, Button_Type_Select_Toggle, Button_Type_Select_Keep, Button_Type_Num }
