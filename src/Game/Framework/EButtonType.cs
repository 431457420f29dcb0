namespace Rokkaku.Game.Framework;

/// <summary>Toggles let go when pressed again; keepers stay selected.</summary>
public enum EButtonType { Button_Type_Normal, Button_Type_Select_Toggle, Button_Type_Select_Keep, Button_Type_Num }
