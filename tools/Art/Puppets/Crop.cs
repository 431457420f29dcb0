/*
 * Read from a JSON list in the order size, x, y.
 */
using System.Text.Json.Serialization;

namespace Rokkaku.Art.Puppets;

[JsonConverter(typeof(ListConverter<Crop>))]
public sealed record Crop(double Size, double X, double Y);
