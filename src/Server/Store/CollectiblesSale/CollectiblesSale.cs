/*
 * Works out from the clock which sale is on, so that players share one timetable; a tester's own
 * sale is kept in his record and goes before it. Describe is the centre: the lobby, the answer to
 * the client, Sells and FindMeaning use what it returns. Checkout calls Sells and FindMeaning when
 * a payment is opened, and Deliver when the money is there, with the id that was noted at the
 * opening. Deliver adds that id to Bought, from where it comes back through Describe to close the
 * sale for this player.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Store;

/// <summary>Sells one premium dice or board after the other, each for a while and announced a little ahead. Two have their turn within an hour.</summary>
internal sealed class CollectiblesSale(AccountStore accounts, GameTables tables, StoreShelves shelves, RewardPayer payer, ServerSettings settings) : IFeature, ILobbyInfoPart, ISeller, ITimedSale
{
    /// <summary>
    /// Stands in for the seconds to a moment that is over. It has to be negative, since Sells takes
    /// a negative time to the start as a sale that has begun.
    /// </summary>
    private const int Passed = -1;

    /// <summary>
    /// Both are counted from the start of a cycle: the announcement begins at minute 0, the sale
    /// runs from minute 3 to minute 28, and the last two minutes show the next one. The end must
    /// not lie beyond the cycle, or the next cycle would cut the sale short.
    /// </summary>
    private static readonly TimeSpan cycle = TimeSpan.FromMinutes(30), announced = TimeSpan.FromMinutes(3), ends = TimeSpan.FromMinutes(28);

    private CollectiblesInSaleConfig Table => tables.GetConfig<CollectiblesInSaleConfig>();

    /// <summary>
    /// Null while the shelf is empty; Sells and Deliver then turn down the product they are asked
    /// about.
    /// </summary>
    private string? Product => shelves.GetPacks(StoreType.CollectiblesSale).FirstOrDefault()?.pkgId;

    private TimeSpan Time => settings.Clock.GetUtcNow() - DateTimeOffset.UnixEpoch;

    public void AddTo(MessageHandlers handlers) => handlers.On(RouterHeader.User, UserPayloadURI.GetCollectiblesInSaleData, Tell);

    public void AddTo(LobbyInfoGet info, long account, Books books) => info.collectiblesInSaleInfo = Describe(account, books);

    /// <summary>"dice" and "board" come on sale for this tester alone, until the usual one begins.</summary>
    public bool Begin(string name, Connection connection)
    {
        var type = name switch { "dice" => GameRewardType.Dice, "board" => GameRewardType.GameBoard, _ => GameRewardType.None };
        if (Table.collectiblesInSaleEventConfig?.Values.FirstOrDefault(sale => sale.PrimaryReward.type == type) is not { Id: { } id })
            return false;
        accounts.Change(books => books.Change<CollectiblesSaleRecord>(connection.Account, record =>
        {
            // A tester who bought it before would otherwise see it as bought, and Sells would
            // refuse him.
            record.Bought.Remove(id);
            (record.TestSale, record.TestEnd) = (id, settings.Clock.GetUtcNow() + ends);
        }));
        Tell(connection);
        return true;
    }

    public bool Sells(string product, long account, Books books) =>
        product == Product && Describe(account, books) is { TimeLeftToSaleStartInSeconds: < 0, IsCurPackBought: false, IsCurPackOwned: false };

    /// <summary>One product stands for all of them. What is paid for is the one that is on sale now, however late the money comes.</summary>
    public string? FindMeaning(long account, Books books) => Describe(account, books).CurEventId;

    public bool Deliver(Sale sale, CompletePurchaseAck receipt, Books books)
    {
        if (sale.Product != Product)
            return false;
        // A test purchase comes without a meaning and gets what is on sale at this moment.
        var id = sale.Meaning ?? Describe(sale.Account, books).CurEventId;
        // Nothing has been paid out yet, so Checkout can go on to the next seller and, if none
        // delivers, leave the payment open.
        if (Table.GetCollectiblesInSaleEventConfigById(id) is not { Id: not null } sold)
            return false;
        payer.Pay(books, sale.Account, sold.GetContents());
        // The mark outlasts the cycle: when the same id comes round again, Sells still refuses it.
        books.Change<CollectiblesSaleRecord>(sale.Account, record => record.Bought.Add(sold.Id));
        receipt.CollectiblesInSalesEventId = sold.Id;
        return true;
    }

    private void Tell(Connection connection) => connection.Send(new CollectiblesInSalesDataMessage
    {
        RouterHeader = RouterHeader.User,
        PayloadURI = UserPayloadURI.CollectiblesInSaleData,
        Payload = accounts.Change(books => Describe(connection.Account, books)),
    });

    /// <summary>The sale that runs or, when it is over, the next one.</summary>
    private CollectiblesInSaleInfo Describe(long account, Books books)
    {
        var record = books.Read<CollectiblesSaleRecord>(account);
        // More time left than a sale has means that the clock was set back since Begin; the usual
        // sale is shown then.
        if (record.TestEnd - settings.Clock.GetUtcNow() is { Ticks: > 0 } left && left <= ends)
            return Describe(record.TestSale, TimeSpan.Zero, TimeSpan.Zero, left, record, account, books);
        // Ten minutes into a cycle the start is -10 minutes: announcement and start have passed,
        // and 18 minutes are left. At minute 28 the sum of start and end is zero, so the next
        // number is taken and the start becomes +2: announced in 2 minutes, on sale in 5, over in
        // 30.
        var number = (long)(Time / cycle);
        var start = number * cycle - Time;
        if (start + ends <= TimeSpan.Zero)
        {
            number++;
            start += cycle;
        }
        var sales = Table.collectiblesInSaleEventConfig?.Keys.ToArray() ?? [];
        // The number of the cycle picks the sale, in the order of the table: with three sales,
        // cycle 10 shows the one at index 1. Adding or removing a sale therefore shifts the whole
        // sequence.
        return sales.Length == 0
            ? new() { TimeLeftToSaleStartInSeconds = Passed, TimeLeftToSaleEndInSeconds = Passed }
            : Describe(sales[number % sales.Length], start, start + announced, start + ends, record, account, books);
    }

    private CollectiblesInSaleInfo Describe(string id, TimeSpan preSale, TimeSpan start, TimeSpan end, CollectiblesSaleRecord record, long account, Books books)
    {
        // Owning is looked up apart from Bought, as the piece can have come to the player in
        // another way.
        var (sold, owned) = (Table.GetCollectiblesInSaleEventConfigById(id).PrimaryReward, books.Read<OwnedCollections>(account));
        return new()
        {
            CurEventId = id,
            TimeLeftToPreSaleStartInSeconds = Left(preSale),
            TimeLeftToSaleStartInSeconds = Left(start),
            TimeLeftToSaleEndInSeconds = Left(end),
            IsCurPackBought = record.Bought.Contains(id),
            IsCurPackOwned = sold.type == GameRewardType.Dice ? owned.HasDice(sold.diceInfo.diceId) : owned.Boards.Contains(sold.boardSkinInfo?.boardSkinId ?? ""),
        };

        // Zero counts as passed, which is how a test sale, given zero for announcement and start,
        // is on at once.
        static double Left(TimeSpan time) => time > TimeSpan.Zero ? time.TotalSeconds : Passed;
    }
}

internal sealed class CollectiblesSaleRecord : IRecord
{
    public static string Key => "collectibles-sale";

    public HashSet<string> Bought = [];
    public string TestSale = "";
    public DateTimeOffset TestEnd;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(CollectiblesSaleRecord))]
internal sealed partial class CollectiblesSaleRecordJson : JsonSerializerContext;
