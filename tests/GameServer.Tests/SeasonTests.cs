/*
 * Checks which background the server settings give for a day, when seasons are written as month
 * and day without a year and one of them runs past New Year.
 */
using Rokkaku.GameServer.Master;

namespace Rokkaku.GameServer.Tests;

public class SeasonTests
{
    [Theory]
    [InlineData("2026-12-27", "")]
    [InlineData("2026-12-28", "winter")]
    [InlineData("2027-01-20", "winter")]
    [InlineData("2027-01-21", "")]
    [InlineData("2027-04-01", "spring")]
    public void SeasonsComeBackEveryYear(string day, string land)
    {
        var settings = new ServerSettings
        {
            seasons =
            [
                new() { bg_template_dn = "winter", from = "12-28", until = "01-20" },
                new() { bg_template_dn = "spring", from = "03-20", until = "04-20" },
            ],
        };
        Assert.Equal(land, settings.BackgroundAt(DateTime.Parse(day, System.Globalization.CultureInfo.InvariantCulture)));
        // 1 January 1970 lies within the winter season, so "fair" shows that a template set
        // directly goes before the seasons.
        settings.bg_template_dn = "fair";
        Assert.Equal("fair", settings.BackgroundAt(DateTime.UnixEpoch));
    }
}
