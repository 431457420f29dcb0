using System.Globalization;

namespace Rokkaku.Game.Friends;

/// <summary>Asks for the number of another player, and shows that player's profile.</summary>
public sealed class FriendSearch : ModalWindow
{
    private const int DigitCount = 12;
    private const float GlassGrowthPerDigit = 0.02f;

    public InputField? Number;

    /// <summary>The magnifying glass, which grows with each digit that the player types.</summary>
    public Node? Glass;

    private enum ButtonId { Find }

    /// <summary>Returns the typed number, or null if it isn't valid. It needs at least twelve digits.</summary>
    internal static long? ParseNumber(string typed) =>
        typed.Length >= DigitCount && long.TryParse(typed, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;

    protected override void OnOpening()
    {
        Node.SetText("Own", WebApiManager.Session.PublicId.ToString("D12", CultureInfo.InvariantCulture));
        BindButtons<ButtonId>(Node, _ => Search());
        if (Number is null) return;
        Number.Accepts = InputField.IsDigit;
        Number.Changed += typed => Glass?.LocalScale = Vector3.One * (1 + typed.Length * GlassGrowthPerDigit);
        Number.EditingEnded += isEntered =>
        {
            if (isEntered) Search();
        };
        Number.Focus();
    }

    private void Search() => StartBlockingRoutine(CoFind());

    /// <summary>Looks up the player with the typed number and shows their profile.</summary>
    private IEnumerator<Wait?> CoFind()
    {
        if (ParseNumber(Number?.Text ?? "") is { } number) yield return StartRoutine(FriendProfileWindow.CoShowPlayer(number, () => Close()));
        else yield return Windows.ShowNotice(AppText.Common("FriendSearchBadInput"));
        if (!IsClosing) Number?.Focus();
    }
}
