using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Home;

/// <summary>The plain page behind the door.</summary>
public sealed class HomeDoor : EngineBehaviour
{
    public Label? PlayerName, Coins, Diamonds, Stamina;

    public void Show(PlayerData player)
    {
        Write(PlayerName, player.Name ?? "");
        Write(Coins, player.Coins.ToString("N0", CultureInfo.InvariantCulture));
        Write(Diamonds, player.Diamonds.ToString("N0", CultureInfo.InvariantCulture));
        Write(Stamina, player.Stamina.ToString(CultureInfo.InvariantCulture));
    }

    public override bool ButtonClicked(ButtonBase button)
    {
        if (button.ButtonID != EButtonID.Common_Window_Ok) return false;
        PlaySound(SoundId.SE_0010_OK);
        HomeScene.Instance?.GoToBattle();
        return true;
    }

    protected override void Created() => RegisterButtons(Node);

    private static void Write(Label? label, string text)
    {
        if (label is not null) label.Text = text;
    }
}
