/*
 * Offers a bundle of card packs on one day out of three, and hands it over once it is paid for.
 * Describe works out from the period and the player's CardPackSaleRecord which sale to show;
 * Sells, Deliver and Tell build on its answer. The record holds only period numbers, so a purchase
 * or a tester's start loses its effect by itself when the next period begins.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Store;

namespace Ruzizezare.Server.Cards;

/// <summary>Every few days packs are on sale, once for each player. Every third time the bundle is a larger one.</summary>
internal sealed class CardPackSale(AccountStore accounts, StoreShelves shelves, CardAlbums albums, Almanac almanac, RewardPayer payer) : IFeature, ISeller, ITimedSale
{
    /// <summary>
    /// With one day on and two off, the larger bundle comes every nine days, in sales 3, 6, 9 and
    /// so on.
    /// </summary>
    private const int RushEvery = 3;

    private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(1), Rests: TimeSpan.FromDays(2));

    /// <summary>
    /// The order in the store's table matters: Describe takes the first as the usual bundle and the
    /// last as the larger one.
    /// </summary>
    private IReadOnlyList<StoreOption> Bundles => shelves.GetPacks(StoreType.CcSale);

    public void AddTo(MessageHandlers handlers) => handlers.On(RouterHeader.User, UserPayloadURI.GetCcSalesPackData, Tell);

    /// <summary>The sale that runs, or the next one. Null if there is nothing to sell. For a player who has no use for the packs it has no product.</summary>
    public CcSalesPackData? Describe(long account, Books books)
    {
        var (period, record) = (almanac.GetPeriod(cycle, account, books), books.Read<CardPackSaleRecord>(account));
        // A tester's start counts on rest days too; otherwise the period must be live and without
        // a purchase.
        var runs = record.BegunIn == period.Number || period.IsLive && record.BoughtIn != period.Number;
        // If none runs, the next sale is described: 30 hours into a period of 72 it starts in 42
        // hours, or 151,200 seconds, and ends 86,400 seconds after that.
        var (number, start) = runs ? (period.Number, 0) : (period.Number + 1, (period.Cycle.Length - period.Age).TotalSeconds);
        var isRush = number % RushEvery == 0;
        return (isRush ? Bundles.LastOrDefault() : Bundles.FirstOrDefault()) is not { } bundle ? null : new()
        {
            CurrSalePackID = number,
            Rewards = bundle.StoreRewards,
            SaleStartsIn = start,
            SaleEndsIn = !runs ? start + period.Cycle.Runs.TotalSeconds : period.IsLive ? period.SecondsLeft : period.SecondsToNext,
            IsRushWeek = isRush,
            currency = bundle.currency,
            cost = bundle.cost,
            seq = bundle.seq,
            pkgId = albums.HasUseFor(bundle.StoreRewards ?? [], account, books) ? bundle.pkgId : null,
        };
    }

    /// <summary>
    /// Only the bundle of the running sale matches. Without a use for its packs pkgId is null, so
    /// no product does.
    /// </summary>
    public bool Sells(string product, long account, Books books) =>
        albums.IsUnlocked(account, books) && Describe(account, books) is { IsRunning: true } sale && sale.pkgId == product;

    public bool Deliver(Sale sale, CompletePurchaseAck receipt, Books books)
    {
        // Looks through all bundles and not just the current one, so a purchase that completes
        // after its sale has ended is still delivered.
        if (Bundles.FirstOrDefault(bundle => bundle.pkgId == sale.Product) is not { } bought)
            return false;
        payer.Pay(books, sale.Account, bought.StoreRewards ?? []);
        // Replaces the whole record, which also ends a tester's sale. It has to come before
        // Describe, so that the receipt already shows the next sale.
        books.Write(sale.Account, new CardPackSaleRecord { BoughtIn = almanac.GetPeriod(cycle, sale.Account, books).Number });
        receipt.ccSalesPackRewards = bought.StoreRewards;
        receipt.ccSalesPackData = Describe(sale.Account, books);
        return true;
    }

    /// <summary>For a tester it runs until the next one begins.</summary>
    public bool Begin(string name, Connection connection)
    {
        if (name != "cards")
            return false;
        // The new record has no BoughtIn, so a tester who has bought in this period can buy again.
        accounts.Change(books => books.Write(connection.Account, new CardPackSaleRecord { BegunIn = almanac.GetPeriod(cycle, connection.Account, books).Number }));
        Tell(connection);
        return true;
    }

    private void Tell(Connection connection) => connection.Send(new CcSalesPackDataMessage
    {
        RouterHeader = RouterHeader.User,
        PayloadURI = UserPayloadURI.GetCcSalesPackData,
        Payload = accounts.Change(books => Describe(connection.Account, books)),
    });
}

/// <summary>By the sale's number.</summary>
internal sealed class CardPackSaleRecord : IRecord
{
    public static string Key => "card-pack-sale";

    public int BoughtIn;
    public int BegunIn; // for a tester
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(CardPackSaleRecord))]
internal sealed partial class CardPackSaleRecordJson : JsonSerializerContext;
