namespace Rokkaku.Game.Framework.Ui;

/// <summary>A row of dots that shows which of several pages is open.</summary>
public sealed class PageDots : EngineBehaviour
{
    /// <summary>One dot for each page, each with a child "Open".</summary>
    public List<Node> Dots = [];

    public void Show(int open, int count)
    {
        for (var i = 0; i < Dots.Count; i++)
        {
            Dots[i].SetActive(i < count);
            Dots[i].Find("Open")?.SetActive(i == open);
        }
    }
}
