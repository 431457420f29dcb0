/*
 * Builds one button for each scene name and remembers the last choice in the options. The list is
 * created with no width, and SetActive brings it into view. A click saves the choice and then
 * raises IsSelected, for which DeveloperTools waits before it loads SelectedSceneName.
 */
using Rokkaku.Platform;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Developers;

/// <summary>A list from which a developer chooses a scene. It stays hidden until it is switched on.</summary>
public sealed class SceneSelect : Component
{
    private static readonly Colour cLight = Colour.White, cDark = Colour.White with { A = 0.5f };

    public Template? ButtonTemplate;

    /// <summary>The scenes to choose from, each written as its name, "/" and the label of its button.</summary>
    public string[] sceneNames = [];
    public ScrollView? scrollView;

    private Image?[] btnImage = [];
    private int sceneId, frameCount;

    public bool IsSelected { get; private set; }

    /// <summary>
    /// "Battle/Fight" gives "Battle". Needs at least one scene name.
    /// </summary>
    public string SelectedSceneName => sceneNames[sceneId].Split('/')[0];

    public void SetActive(bool active)
    {
        IsOn = active;
        Node.LocalScale = Node.LocalScale with { X = 1 };
    }

    protected override void OnCreated()
    {
        // Keeps a stored id within the list if that has become shorter; an empty list gives 0.
        sceneId = Math.Clamp(AppClient.AppOptions.DefaultSceneId, 0, Math.Max(0, sceneNames.Length - 1));
        btnImage = [.. sceneNames.Select(MakeButton)];
        HighlightChosen();
        Node.LocalScale = Node.LocalScale with { X = 0 };
    }

    protected override void Update()
    {
        // Runs once, in the second update, and not again when the choice changes.
        if (++frameCount == 2) ScrollToChosen();
    }

    private Image? MakeButton(string name, int id)
    {
        var button = EngineBehaviour.InstantiateTemplate(ButtonTemplate, scrollView?.Content);
        // A name without "/" becomes the label as a whole, since IndexOf then gives -1.
        button?.GetInChildren<Label>()?.Text = name[(name.IndexOf('/') + 1)..];
        button?.Get<Button>()?.Clicked += () => onClicked(id);
        return button?.GetInChildren<Image>();
    }

    private void onClicked(int id)
    {
        sceneId = id;
        HighlightChosen();
        AppClient.AppOptions.DefaultSceneId = id;
        AppClient.AppOptions.Save();
        IsSelected = true;
    }

    private void HighlightChosen()
    {
        for (var i = 0; i < btnImage.Length; i++) btnImage[i]?.Tint = i == sceneId ? cLight : cDark;
    }

    private void ScrollToChosen()
    {
        if (scrollView?.Content is not { } content) return;
        float view = scrollView.Node.GetOrAddRect().Size.Y, all = content.GetOrAddRect().Size.Y;
        // A list that fits needs no scrolling, and the division below would fail for equal
        // heights.
        if (view >= all) return;
        // Centres the chosen button, with 1 as the top. For button 10 of 20, a view of 400 and a
        // content of 2000 this gives 1 - (0.525 - 0.1) / 0.8, about 0.47. Button 0 gives about
        // 1.09, which is clamped to 1.
        var height = 1 - ((sceneId + 0.5f) / btnImage.Length - view * 0.5f / all) / (1 - view / all);
        scrollView.NormalizedPosition = new(0, Math.Clamp(height, 0, 1));
    }
}
