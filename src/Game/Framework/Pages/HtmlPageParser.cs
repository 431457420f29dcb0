using System.Text;
using AngleSharp.Dom;
using AngleSharp.Html.Parser;

namespace Rokkaku.Game.Framework.Pages;

public enum HtmlBlockKind { Title, Heading, Text, Item, Picture, Line }

/// <summary>A block of a page, such as a heading or a picture.</summary>
/// <param name="Kind">The kind of block.</param>
/// <param name="Text">The rich text of the block, or the address if it is a picture.</param>
/// <param name="Picture">The address of the picture beside a list item, if it has one.</param>
/// <param name="Link">The address that the picture beside a list item leads to.</param>
public sealed record HtmlBlock(HtmlBlockKind Kind, string Text, string Picture = "", string Link = "");

/// <summary>Splits a simple HTML page into blocks, such as headings, text and pictures. Links stay in the text.</summary>
public static class HtmlPageParser
{
    private const string LinkColour = "#37618F";

    public static List<HtmlBlock> Parse(string html)
    {
        var blocks = new List<HtmlBlock>();
        if (new HtmlParser().ParseDocument(html).Body is { } body) Parse(body, blocks);
        return blocks;
    }

    private static void Parse(IElement parent, List<HtmlBlock> blocks)
    {
        foreach (var node in parent.ChildNodes)
        {
            if (node is IText loose) AddBlock(blocks, HtmlBlockKind.Text, CollapseSpaces(loose.Data));
            if (node is not IElement element) continue;
            switch (element.LocalName)
            {
                case "h1": AddBlock(blocks, HtmlBlockKind.Title, ReadInline(element)); break;
                case "h2" or "h3" or "h4": AddBlock(blocks, HtmlBlockKind.Heading, ReadInline(element)); break;
                case "li" when element.QuerySelector("img")?.GetAttribute("src") is { } picture:
                    blocks.Add(new HtmlBlock(
                        HtmlBlockKind.Item, ReadInline(element).Trim(), picture,
                        element.QuerySelector("a")?.GetAttribute("href") ?? ""));
                    break;
                case "li": AddBlock(blocks, HtmlBlockKind.Item, ReadInline(element)); break;
                case "img": blocks.Add(new HtmlBlock(HtmlBlockKind.Picture, element.GetAttribute("src") ?? "")); break;
                case "hr": blocks.Add(new HtmlBlock(HtmlBlockKind.Line, "")); break;
                case "script" or "style": break;
                case "p" or "a" or "b" or "strong" or "span": ReadParagraph(element, blocks); break;
                default: Parse(element, blocks); break;
            }
        }
    }

    // A picture inside a paragraph becomes a block of its own.
    private static void ReadParagraph(IElement element, List<HtmlBlock> blocks)
    {
        foreach (var picture in element.QuerySelectorAll("img")) blocks.Add(new HtmlBlock(HtmlBlockKind.Picture, picture.GetAttribute("src") ?? ""));
        AddBlock(blocks, HtmlBlockKind.Text, element.LocalName == "a" ? FormatLink(element) : ReadInline(element));
    }

    private static void AddBlock(List<HtmlBlock> blocks, HtmlBlockKind kind, string text)
    {
        if (text.Trim() is { Length: > 0 } trimmed) blocks.Add(new HtmlBlock(kind, trimmed));
    }

    private static string ReadInline(IElement element)
    {
        var text = new StringBuilder();
        foreach (var node in element.ChildNodes)
            text.Append(node switch
            {
                IText words => CollapseSpaces(words.Data),
                IElement { LocalName: "br" } => "\n",
                IElement { LocalName: "a" } link => FormatLink(link),
                IElement { LocalName: "b" or "strong" } strong => $"<b>{ReadInline(strong)}</b>",
                IElement other => ReadInline(other),
                _ => "",
            });
        return text.ToString();
    }

    private static string FormatLink(IElement link) => $"<link={link.GetAttribute("href")}><color={LinkColour}>{ReadInline(link)}</color></link>";

    private static string CollapseSpaces(string text) =>
        string.Join(' ', text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)) is { Length: > 0 } words
            ? (char.IsWhiteSpace(text[0]) ? " " : "") + words + (char.IsWhiteSpace(text[^1]) ? " " : "")
            : "";
}
