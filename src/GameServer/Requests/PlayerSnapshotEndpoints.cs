using System.Reflection;
using System.Text;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Requests;

/// <summary>Sends stored tables of the player, and a few values that are read anew each time. The tables' encrypted text is cached.</summary>
internal static class PlayerSnapshotEndpoints
{
    private static readonly TimeSpan ShopClosingSoonThreshold = TimeSpan.FromDays(3);

    private static readonly (string Name, byte[] Empty)[] Tables =
    [
        .. typeof(PlayerSnapshot).GetFields()
            .Where(field => field.DeclaringType == typeof(PlayerSnapshot))
            .Select(field => (field.Name, GetEmptyTableJson(field))),
    ];

    [Answer(RequiredAccess.Read)]
    internal static TimeDependentPlayerFields Answer(Call call, ApiPlayer request)
    {
        call.PreparedReplyStart = call.TablesBefore.GetSnapshotReplyStart(
            tables => new ReusableReplyStart(call.Server.CipherKeys.CreateTransportCipher(), WriteTablesAsJson(tables)));
        return new TimeDependentPlayerFields
        {
            transfer_code = call.Server.Transfers.CodeOf(call.PlayerId),
            event_shop_limit_flag = HasExpiringPoints(call)
        };
    }

    /// <summary>Whether an event shop closes soon, and the player still has points of the first kind that it takes.</summary>
    private static bool HasExpiringPoints(Call call) => Array.Exists(call.Server.Master.EventShops, shop =>
        DateText.IsBetween(call.JapanNow, shop.op_date, shop.ed_date)
        && DateText.ParseOrDefault(shop.ed_date, DateTime.MaxValue) < call.JapanNow + ShopClosingSoonThreshold
        && EventPoints.Has(call.Player, shop.event_point_id1, 1));

    private static byte[] GetEmptyTableJson(FieldInfo field) =>
        field.FieldType.IsArray ? "[]"u8.ToArray() : RecordSerializer.Write(Activator.CreateInstance(field.FieldType));

    private static byte[] WriteTablesAsJson(StoredPlayer tables)
    {
        var text = new MemoryStream();
        text.WriteByte((byte)'{');
        foreach (var (name, empty) in Tables)
        {
            text.Write(Encoding.ASCII.GetBytes($"\"{name}\":"));
            text.Write(tables.FindTable(name) ?? empty);
            text.WriteByte((byte)',');
        }

        return text.ToArray();
    }
}
