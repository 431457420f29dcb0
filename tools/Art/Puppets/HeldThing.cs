using System.Text.Json.Serialization;

namespace Rokkaku.Art.Puppets;

/// <summary>A thing in the near (n) or far (f) hand. It keeps its tilt in the character's own stance.</summary>
[JsonConverter(typeof(ListConverter<HeldThing>))]
public sealed record HeldThing(string Kind, string Hand, double Tilt, double Size = 1);
