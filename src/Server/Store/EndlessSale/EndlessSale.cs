/*
 * Leads each player along a chain of tiers by one record, which holds the number of the event, the
 * tier he stands at and the state of a progress bar. Read opens it for the event that the clock
 * gives. Free tiers are taken through Claim, paid ones through Checkout, which asks Sells and
 * later calls Deliver; both move the chain on through Take. Begin and Apply put a tester on a tier
 * by having Start replace the record. Describe turns the record into what the client is shown.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Store;

/// <summary>
/// A chain of tiers, some free and some for money, that each player takes one after the other. There is always one for every player; when its time is
/// over the next begins at the first tier.
/// </summary>
internal sealed class EndlessSale(AccountStore accounts, GameTables tables, RewardPayer payer, ServerSettings settings) : IFeature, IUserRecordPart, ISeller, ITimedSale, ITesterPart
{
    /// <summary>
    /// Take subtracts this once per tier at most, so a tier's ammo must not exceed it; otherwise a
    /// bar could still be full after its reward.
    /// </summary>
    private const int BarLength = 12;

    private static readonly TimeSpan duration = TimeSpan.FromHours(2);

    private EverLastSaleConfig Table => tables.GetConfig<EverLastSaleConfig>();

    private TimeSpan Time => settings.Clock.GetUtcNow() - DateTimeOffset.UnixEpoch;

    /// <summary>
    /// Whole events since the Unix epoch, so the number changes for all players at the same moment:
    /// at 5 hours it is 2, at 6 hours 3.
    /// </summary>
    private int CurrentEvent => (int)(Time / duration);

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.EverLastSaleData, connection => Send(connection, UserPayloadURI.EverLastSaleData, new EverLastSaleDataMessage
        {
            Payload = accounts.Change(books => Describe(Read(books, connection.Account))),
        }));
        // The claim names no tier; Claim goes by the one in the record.
        handlers.OnClaim(RouterHeader.User, UserPayloadURI.EverLastSaleTierClaim, (account, books) => new EverLastSaleClaimResponseMessage { Payload = Claim(account, books) });
    }

    public void AddTo(UserPayload record, Account account, Books books) => record.everLastSaleData = Describe(Read(books, account.Id));

    public bool Begin(string name, Connection connection)
    {
        if (name != "endless")
            return false;
        // The table goes along with the new state, so that the client can show the chain afresh.
        Send(connection, UserPayloadURI.EverLastSaleRefresh, new EverLastSaleRefreshMessage
        {
            Payload = new() { EverLastSaleConfig = Table, EverlastSaleData = accounts.Change(books => Start(connection.Account, tier: 1, books)) },
        });
        return true;
    }

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        // Zero or less means that the tester did not ask for a tier.
        if (wish.ActiveTierForEverlastSale <= 0)
            return;
        Start(account, wish.ActiveTierForEverlastSale, books);
        news.ActiveTierForEverlastSale = wish.ActiveTierForEverlastSale;
    }

    /// <summary>
    /// Tiers cannot be skipped: a package is on sale while the player stands at its tier, and not
    /// before or after.
    /// </summary>
    public bool Sells(string product, long account, Books books) => Table.GetTier(Read(books, account).Tier) is { IsPaid: true } tier && tier.PackageId == product;

    public bool Deliver(Sale sale, CompletePurchaseAck receipt, Books books)
    {
        // The tier is found by its package alone, wherever the player stands, because the money
        // has been taken. The first match counts, so paid tiers need packages of their own.
        if (Table.Tiers?.Find(tier => tier.IsPaid && tier.PackageId == sale.Product) is not { TierID: > 0 } paid)
            return false;
        // He may stand elsewhere because a new event has begun or the tier was already taken. He
        // gets the rewards, but the tier and the bar stay as they are, so that no other tier is
        // skipped.
        if (Read(books, sale.Account).Tier != paid.TierID)
        {
            // The sale went on while the money was on its way.
            receipt.EverlastSalePendingRewards = payer.Pay(books, sale.Account, paid.Rewards ?? []);
            return true;
        }
        var taken = Take(paid, sale.Account, books);
        (receipt.ActiveEverLastSaleTierID, receipt.EndlessSaleAmmo, receipt.ProgressBarDelta) = (paid.TierID + 1, paid.ammo, taken.Delta);
        (receipt.EverlastSaleTierRewards, receipt.EverlastSaleProgressBarRewards) = (taken.Rewards, taken.BarRewards);
        return true;
    }

    private EverLastSaleClaimResponse Claim(long account, Books books)
    {
        var record = Read(books, account);
        // Refused when the tier must be paid for; the record is left alone, and the answer repeats
        // its state so that the client can put itself right.
        if (Table.GetTier(record.Tier) is not { IsFree: true } free)
            return new() { Tier = record.Tier, EverlastSaleData = Describe(record), SuccessfulClaims = [], ProgressBarRewards = [], Error = RequestError.Refused };
        var taken = Take(free, account, books);
        // The record is read again here, since Take has moved it on and the client needs the new
        // tier and bar.
        return new()
        {
            Tier = free.TierID,
            IsFree = true,
            SuccessfulClaims = taken.Rewards,
            Ammo = free.ammo,
            ProgressBarUpdate = taken.Delta,
            ProgressBarRewards = taken.BarRewards,
            EverlastSaleData = Describe(Read(books, account)),
        };
    }

    /// <summary>Pays the tier, and the bar's reward when the tier fills it. What is too much for the bar begins the next one.</summary>
    private (EndlessSaleProgressBarData Delta, List<GameRewardsInfo> Rewards, List<GameRewardsInfo> BarRewards) Take(EverLastSaleTier tier, long account, Books books)
    {
        var record = Read(books, account);
        // Kept from before the change, as the client is told the difference. With 10 in the bar
        // and 5 ammo the sum is 15: the bar is full, 3 remain and one refresh is counted. The
        // client hears -7 and 1, which is 5 gained once the bar's 12 are added back.
        var (progress, refreshes) = (record.Progress, record.Refreshes);
        record.Tier++;
        record.Progress += tier.ammo;
        var isFull = record.Progress >= BarLength;
        if (isFull)
        {
            record.Progress -= BarLength;
            record.Refreshes++;
        }
        books.Write(account, record);
        return (new() { CurrentProgress = record.Progress - progress, RefreshCount = record.Refreshes - refreshes },
            payer.Pay(books, account, tier.Rewards ?? []), payer.Pay(books, account, isFull ? EverLastSaleConfig.BarRewards : []));
    }

    private EverLastSaleData Start(long account, int tier, Books books)
    {
        // Bar and refreshes begin at zero as well, so a tester who jumps to a tier loses what he
        // had gathered.
        var record = new EndlessSaleRecord { Event = CurrentEvent, Tier = tier };
        books.Write(account, record);
        return Describe(record);
    }

    private EndlessSaleRecord Read(Books books, long account) => books.Open<EndlessSaleRecord>(account, CurrentEvent);

    /// <summary>
    /// The end follows from the record's event: at 5 hours event 2 runs until hour 6, which gives
    /// 3600 seconds and the one added. Without tiers in the table the event is told as 0.
    /// </summary>
    private EverLastSaleData Describe(EndlessSaleRecord record) => new()
    {
        EventID = Table.GetMaxTiers() > 0 ? record.Event : 0,
        ActiveTierID = record.Tier,
        ProgressBarData = new() { CurrentProgress = record.Progress, TotalProgress = BarLength, RefreshCount = record.Refreshes },
        // A moment more, so that a client that asks at the end is told of the next one.
        SecondsToEndEvent = ((record.Event + 1) * duration - Time).TotalSeconds + 1,
    };

    /// <summary>
    /// Sets the route for each message sent through it, so callers fill in the payload alone.
    /// </summary>
    private static void Send(Connection connection, string payloadURI, WireMessage message)
    {
        (message.RouterHeader, message.PayloadURI) = (RouterHeader.User, payloadURI);
        connection.Send(message);
    }
}

internal sealed class EndlessSaleRecord : IRecord, IRound<EndlessSaleRecord>
{
    public static string Key => "endless-sale";

    /// <summary>
    /// Tier starts at 1, so a new record stands at the first tier with an empty bar.
    /// </summary>
    public int Event, Tier = 1, Progress, Refreshes;

    /// <summary>
    /// Lets the books compare and set the event under the name they know.
    /// </summary>
    int IRound<EndlessSaleRecord>.Round { get => Event; set => Event = value; }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(EndlessSaleRecord))]
internal sealed partial class EndlessSaleRecordJson : JsonSerializerContext;
