using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>A pile of books on a character's head. New books land one by one, and the higher the pile the more it sways.</summary>
public sealed class BookPile : EngineBehaviour
{
    private const int MaxBooks = 12;
    private const float BookThickness = 13.5f, FallHeight = 90, FallSpeed = 12;

    public FigureView? CarrierFigure;

    private readonly List<(Node Node, float Height)> books = [];

    public void Show(int count)
    {
        while (books.Count > Math.Min(count, MaxBooks))
        {
            books[^1].Node.Destroy();
            books.RemoveAt(books.Count - 1);
        }
        // Of several new books, each starts a little higher than the one below, so that they land one after the other.
        for (var late = 0; books.Count < Math.Min(count, MaxBooks); late++) books.Add((MakeBook(books.Count), FallHeight * (1 + (late * 0.4f))));
    }

    protected override void LateUpdate()
    {
        if (CarrierFigure is not null) Node.LocalPosition = CarrierFigure.HeadTopPosition;
        for (var i = 0; i < books.Count; i++) books[i] = books[i] with { Height = TickBookFall(books[i], i) };
    }

    private float TickBookFall((Node Node, float Height) book, int i)
    {
        var height = Math.Max(0, book.Height - (World.DeltaTime * FallSpeed * FallHeight));
        var sway = MathF.Sin(((float)World.Time * 1.6f) - (i * 0.15f)) * i * books.Count * 0.05f;
        book.Node.GetOrAddRect().AnchoredPosition = new Vector2(((i * 7 % 5) - 2) * 1.6f + sway, (i * BookThickness) + height);
        return height;
    }

    private Node MakeBook(int i)
    {
        var node = new Node("Book", Node);
        node.GetOrAddRect().Size = new Vector2(96, 28);
        node.Add<Image>().Sprite = ResourceManager.LoadAsset<Sprite>(i % 3 == 1 ? "lesson_book_pages" : "lesson_book");
        return node;
    }
}
