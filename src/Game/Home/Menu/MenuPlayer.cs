using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Home.Menu;

/// <summary>Shows the player's own profile and favourite character. Here the player can change the name, greeting and badge.</summary>
public sealed class MenuPlayer : EngineBehaviour
{
    private const float CopiedNoteSeconds = 1.2f;

    /// <summary>
    /// The distance from the middle of the favourite character's face up to the window's title. Figures whose hair would reach higher are made
    /// smaller.
    /// </summary>
    private const float FaceToTitleDistance = 158;

    public CharaController? Favourite;

    /// <summary>How high the middle of the favourite's face lies above the lower edge of the figure's parent object.</summary>
    public float TargetFaceY;

    private Vector3? usualFavouriteScale;
    private bool isFacePlaced;

    private enum ButtonId { EditGreetings, EditName, Badge, Copy }

    private static PlayerData Player => ResourceManager.PlayerData;

    /// <summary>The player's public number, always with twelve digits, as others have to type all of them to find the player.</summary>
    private static string PublicId => WebApiManager.Session.PublicId.ToString("D12", CultureInfo.InvariantCulture);

    protected override void OnCreated() => BindButtons<ButtonId>(Node, HandleButton);

    protected override void OnEnabled()
    {
        ShowProfile();
        Node.ShowPart("Copied", false);
        Node.ShowPart("Badge", Features.IsEnableApproachItem);
        Favourite?.Show(Player.FavoriteCharaID);
        isFacePlaced = false;
    }

    /// <summary>
    /// Places the favourite character so that the face is always at the same height, and makes characters with very high hair smaller. The face can
    /// only be found once the figure is shown.
    /// </summary>
    protected override void LateUpdate()
    {
        if (isFacePlaced || Favourite is not { Node: var node, Figure: { FaceNode: { LocalPosition.Y: > 0 } face } figure }) return;
        var (rect, size) = (node.GetOrAddRect(), usualFavouriteScale ??= node.LocalScale);
        node.LocalScale = size * Math.Min(1, FaceToTitleDistance / ((figure.HairTopPosition.Y - face.LocalPosition.Y) * size.Y));
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = TargetFaceY - face.LocalPosition.Y * node.LocalScale.Y };
        isFacePlaced = true;
    }

    private void ShowProfile()
    {
        Node.SetText("Greetings", Player.Greetings is { Length: > 0 } words ? words : "……");
        Node.SetText("Name", Player.Name);
        Node.SetText("Level", $"レベル {AppClient.AppSettings.mansionStatus.Level}");
        Node.SetText("Days", AppText.Common("MenuPlayerData1LoginCountSuffix", WebApiManager.Session.LoginDaysCount));
        Node.SetText("Friends", AppText.Common("MenuPlayerCharacterNum", AppClient.Player.Units.GetAll().Length));
        Node.SetText("Likes", $"{Player.Like:N0}");
        Node.SetText("Score", $"{Player.HighestScore:N0}");
        Node.SetText("Number", PublicId);
        var badge = ResourceManager.ItemDatabase.GetBadge(Player.BadgeId);
        var worn = Node.FindByPath("Badge");
        worn?.SetPicture("Rosette", badge is null ? "badge_place" : $"badge_rosette_{badge.RankId}");
        worn?.SetPicture("Face", badge is null ? null : ResourceManager.CharacterDatabase.GetUnitName(badge.IconId) + "_medal");
    }

    private void HandleButton(ButtonId button)
    {
        switch (button)
        {
            case ButtonId.EditName:
                StartBlockingRoutine(CoEdit(
                    "PlayerNameInputWindow", () => Player.Name,
                    name => WebApiManager.Post(new ApiPlayerName { player_name = name })));
                break;
            case ButtonId.EditGreetings:
                StartBlockingRoutine(CoEdit(
                    "GreetingsInputWindow", () => Player.Greetings,
                    words => WebApiManager.Post(new ApiPlayerGreetings { greetings = words })));
                break;
            case ButtonId.Badge: StartBlockingRoutine(CoChooseBadge()); break;
            case ButtonId.Copy: StartRoutine(CoCopy()); break;
        }
    }

    /// <summary>
    /// Asks for a new text until the server accepts it, or the player cancels or changes nothing. A text that the server refuses stays in the field.
    /// </summary>
    private IEnumerator<Wait?> CoEdit(string template, Func<string> read, Func<string, ApiCall> post)
    {
        var typed = read();
        while (true)
        {
            var asked = Windows.Open<PlayerNameInputWindow>(
                window => (window.CanCancel, window.ConfirmDialogFactory, window.Name) =
                    (true, static text => new DialogInfo(AppText.Common("MenuPlayerChangeNameConfirm", text)), typed),
                template);
            yield return asked;
            if (asked.Answer != 1 || asked.Window!.Name == read()) yield break;
            typed = asked.Window.Name;
            var request = post(typed);
            yield return Wait.Until(() => request.IsDone);
            if (request.StatusCode == WebApiStatus.OK) break;
        }
        ShowProfile();
        Favourite?.PlayMotion(ECharaMotion.Happy);
    }

    private IEnumerator<Wait?> CoChooseBadge()
    {
        yield return HomeScene.OpenWindow("BadgeListWindow");
        ShowProfile();
    }

    private IEnumerator<Wait?> CoCopy()
    {
        if (World.Input.TextInputServices is { } host) host.Clipboard = PublicId;
        Node.ShowPart("Copied");
        yield return Wait.Seconds(CopiedNoteSeconds);
        Node.ShowPart("Copied", false);
    }
}
