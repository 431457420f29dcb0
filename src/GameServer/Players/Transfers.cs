using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.GameServer.Players;

/// <summary>
/// Moves accounts to other devices. This takes an account's public id, which isn't secret, and a random code, which can't be guessed.
/// The number of wrong tries a day is limited for each device and not for each account, so that strangers can't lock out an account's owner.
/// </summary>
public sealed class Transfers(ServerContext context)
{
    private const int MaxTriesOfDevice = 100;
    private const string CodeAlphabet = "abcdefghjkmnpqrstuvwxyz23456789";
    private static readonly TimeSpan PendingTransferLifetime = TimeSpan.FromMinutes(10);

    private readonly CryptoString cipher = context.CipherKeys.CreateSaveCipher();
    private readonly ConcurrentDictionary<string, int> triesOfDevices = [];
    private readonly ConcurrentDictionary<string, PendingTransfer> pendingTransfers = [];

    /// <summary>Returns the player's transfer code, or an empty text. A code stays valid until there is a new one or it has been used.</summary>
    public string CodeOf(long player)
    {
        var code = context.SqlDatabase.Read(connection => connection.QueryValue<string>("SELECT code FROM transfer WHERE player = $1", player));
        return code is null ? "" : cipher.Decrypto(code);
    }

    public string IssueTransferCode(Call call)
    {
        var code = RandomNumberGenerator.GetString(CodeAlphabet, 12);
        var kept = cipher.Encrypto(code)!;
        call.AddDatabaseChange(connection => connection.Execute("INSERT OR REPLACE INTO transfer VALUES($1, $2)", call.PlayerId, kept));
        return code;
    }

    /// <summary>Checks a transfer code, and returns a token that lets this device take over the account.</summary>
    public string IssueTransferToken(Call call, long player, string code)
    {
        Check(call, player, code);
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        foreach (var (old, pass) in pendingTransfers)
        {
            if (pass.Expires < context.UtcNow) pendingTransfers.TryRemove(old, out _);
        }

        pendingTransfers[token] = new PendingTransfer(player, code, call.Headers.Install, context.UtcNow + PendingTransferLifetime);
        return token;
    }

    /// <summary>Moves the account to the device that sends the request, and ends all its logins on other devices.</summary>
    public async Task MoveAccountAsync(Call call, long player, string code, string token)
    {
        // The device has the account already, for example because the reply to an earlier try got lost.
        if (context.Accounts.FindByInstall(call.Headers.Install) == player) return;
        if (!pendingTransfers.TryRemove(token, out var pass) || pass.Player != player || pass.Code != code
            || pass.Install != call.Headers.Install || pass.Expires < context.UtcNow)
            throw MakeRefusal();
        Check(call, player, code);
        if (!await context.Accounts.MoveAsync(player, call.Headers.Install)) throw MakeRefusal();
    }

    private void Check(Call call, long player, string code)
    {
        var device = $"{LoginDays.ToDayText(context.JapanNow)} {call.Headers.Install}";
        if (call.Headers.Install is "" or "0" || triesOfDevices.GetValueOrDefault(device) >= MaxTriesOfDevice) throw MakeRefusal();
        var right = CodeOf(player);
        if (right != "" && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(right), Encoding.UTF8.GetBytes(code))) return;
        if (triesOfDevices.Count > 10_000) triesOfDevices.Clear();
        triesOfDevices.AddOrUpdate(device, 1, (_, tries) => tries + 1);
        throw MakeRefusal();
    }

    private static RefusalException MakeRefusal() => new(WebApiStatus.TransferCodeException, 1, "ばんごうか あいことばが ちがいます。");

    private sealed record PendingTransfer(long Player, string Code, string Install, DateTimeOffset Expires);
}
