namespace Rokkaku.Game.Framework;

/// <summary>How a button is selected: a Toggle button is deselected by a second press, a Keep button stays selected.</summary>
public enum EButtonType { Button_Type_Normal, Button_Type_Select_Toggle, Button_Type_Select_Keep, Button_Type_Num }
