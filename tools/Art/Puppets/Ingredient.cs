using System.Text.Json.Serialization;

namespace Rokkaku.Art.Puppets;

/// <summary>A part of a recipe: its kind, its colour and its second colour.</summary>
[JsonConverter(typeof(ListConverter<Ingredient>))]
public sealed record Ingredient(string Kind, string Colour = "", string Accent = "");
