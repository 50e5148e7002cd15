using System.Globalization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Cards;

/// <summary>Where the players' lucky dice are kept. There is room for only so many, by the player's level.</summary>
internal sealed class LuckyDiceBoxes(GameTables tables, ServerSettings settings) : IPart
{
    /// <summary>The baker of the city takes a dice from every player, and always sends one back.</summary>
    public const string CityPlayer = SendRezezErer.Baker;

    public static TimeSpan Wait { get; } = TimeSpan.FromDays(1);

    public static TimeSpan UntilReply { get; } = TimeSpan.FromMinutes(1);

    /// <summary>A companion who sleeps while his friend is away can give only during a visit, and nobody comes at the same minute every day.</summary>
    private static readonly TimeSpan companionsLead = TimeSpan.FromHours(4);

    private DateTimeOffset Now => settings.Clock.GetUtcNow();

    public int GetCap(long account, Books books) => tables.GetConfig<RezezErerConfig>().GetCapForLevel(tables.Levels.GetLevelForXp(books.Read<Profile>(account).Xp));

    /// <summary>With what has come since the last look.</summary>
    public LuckyDiceRecord Open(long account, Books books)
    {
        var record = books.Read<LuckyDiceRecord>(account);
        if (record.ReplyAt is { } time && (time <= Now || time - Now > UntilReply) // it never takes so long: the clock was ahead
            && Add(record, CityPlayer, GetCap(account, books)) is not null) // else it waits until there is room
        {
            record.ReplyAt = null;
            books.Write(account, record);
        }
        return record;
    }

    /// <summary>The new entry; null if there is no room.</summary>
    public string? TryGive(long account, string sender, Books books)
    {
        var record = Open(account, books);
        var entry = Add(record, sender, GetCap(account, books));
        if (entry is not null)
            books.Write(account, record);
        return entry;
    }

    /// <summary>Whether a friend may receive one from this player. If so, the wait of a day begins.</summary>
    public bool MaySend(LuckyDiceRecord sender, string receiver, int cap)
    {
        // A time ahead comes from a clock that was.
        foreach (var (other, time) in sender.Sent.ToArray())
            if (Now - time is var since && (since >= Wait || since < TimeSpan.Zero))
                sender.Sent.Remove(other);
        return !sender.Sent.ContainsKey(receiver) && (receiver == CityPlayer || sender.Sent.Keys.Count(static other => other != CityPlayer) < cap);
    }

    public void NoteSent(LuckyDiceRecord sender, string receiver, bool isCompanion = false)
    {
        sender.Sent[receiver] = isCompanion ? Now - companionsLead : Now;
        if (receiver == CityPlayer)
            AwaitReply(sender);
    }

    /// <summary>One has been rolled. Whether the city's reply has waited for the room, and now comes.</summary>
    public bool MakesWayForReply(LuckyDiceRecord record)
    {
        if (!(record.ReplyAt <= Now))
            return false;
        AwaitReply(record);
        return true;
    }

    private void AwaitReply(LuckyDiceRecord record) => record.ReplyAt = Now + UntilReply / settings.Haste;

    private string? Add(LuckyDiceRecord record, string sender, int cap)
    {
        if (record.Held.Count >= cap)
            return null;
        var entry = string.Create(CultureInfo.InvariantCulture, $"{sender}:{settings.Secrets.GetHexString(32, lowercase: true)}");
        record.Held.Add(entry);
        return entry;
    }
}
