using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Server;

/// <summary>Notices at a later time. A desktop shows none for a program that has ended, so they are only noted here.</summary>
public static class LocalNotification
{
    public sealed record Notice(int Id, DateTime Due, string Text, string Channel);

    private static List<Notice> Notices => World.Current.Service(static _ => new List<Notice>());

    public static void Send(int id, int seconds, string text, string channel) => Notices.Add(new Notice(id, DateTime.Now.AddSeconds(seconds), text, channel));

    public static void CancelAll() => Notices.Clear();
}
