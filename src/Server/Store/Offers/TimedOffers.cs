using System.Globalization;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Store;

/// <summary>Keeps one offer open for every player. When its time is over, or it was bought, the next one of the round takes its place.</summary>
internal sealed class TimedOffers(AccountStore accounts, GameTables tables, RewardPayer payer, ServerSettings settings) : IFeature, IUserRecordPart, ISeller, ITimedSale
{
    /// <summary>Testers celebrate whenever they like.</summary>
    private const string Festival = "festival";
    private const int Welcome = 1, Bundles = 30, FirstBase = 100, MostVariants = 3;

    /// <summary>The whole round takes an hour at most.</summary>
    private static readonly TimeSpan duration = TimeSpan.FromMinutes(12), testersPatience = TimeSpan.FromSeconds(5), hair = TimeSpan.FromSeconds(1);

    private static readonly (string Name, int Offer)[] round = [("welcome", Welcome), ("combo", 101), ("bundles", Bundles), ("gold", 102), ("gems", 103)];

    private EdlpConfig Table => tables.GetConfig<EdlpConfig>();

    private BnGnSaleConfig BundleTable => tables.GetConfig<BnGnSaleConfig>();

    private ThemeConfig Themes => tables.GetConfig<ThemeConfig>();

    private DateTimeOffset Now => settings.Clock.GetUtcNow();

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.GetEDLPOfferData, Tell);
        if (settings.IsDevelopment)
            handlers.On(RouterHeader.User, UserPayloadURI.TestExpireOffer, connection =>
                accounts.Change(books => books.Change<OfferRecord>(connection.Account, record => record.End = Now + testersPatience)));
    }

    public void AddTo(UserPayload record, Account account, Books books) =>
        (record.activeOffers, record.specialEventPopupID, record.BngnCohortV1) = (GetRunning(books, account.Id), GetDress(books, account.Id), 1);

    public bool Begin(string name, Connection connection)
    {
        var place = Array.FindIndex(round, entry => entry.Name == (name == Festival ? "combo" : name));
        if (place < 0)
            return false;
        accounts.Change(books => books.Change<OfferRecord>(connection.Account, record =>
        {
            record.Turn += (place - record.Turn % round.Length + round.Length) % round.Length;
            record.HasWelcome = false;
            Open(record);
            record.IsFestive = name == Festival;
        }));
        Tell(connection);
        return true;
    }

    public bool Sells(string product, long account, Books books) => GetRunning(books, account).Keys.Any(id => Table.GetOfferDetails(id).packageId == product);

    /// <summary>The offer that the player sees.</summary>
    public string? FindMeaning(long account, Books books) => GetRunning(books, account).Keys.Select(static id => id.ToString(CultureInfo.InvariantCulture)).FirstOrDefault();

    public bool Deliver(Sale sale, CompletePurchaseAck receipt, Books books)
    {
        if (FindSold(sale, books) is not { id: > 0 } offer)
            return false;
        var isBundle = BundleTable.IsBngnProductID(offer.packageId);
        var contents = isBundle ? BundleTable.GetAllRewards(offer.packageId) : [.. offer.GetContents()];
        var given = payer.Pay(books, sale.Account, contents);
        // The client knows what is in an offer, but not what stands in for dice that the player has.
        if (isBundle || !given.Select(static reward => reward.type).SequenceEqual(contents.Select(static reward => reward.type)))
            receipt.bngnRewards = given;
        else
            receipt.welcomePack = 1;
        books.Change<OfferRecord>(sale.Account, record =>
        {
            record.HasWelcome |= Product.IsWelcomePackID(sale.Product);
            if (record.Offer == offer.id)
                record.End = default;
        });
        (receipt.offerID, receipt.activeOffers) = (offer.id, GetRunning(books, sale.Account));
        return true;
    }

    /// <summary>
    /// Offers of one price can differ in what they hold, so it has to be the one that the player saw. It may have ended during the payment, and older
    /// payments don't tell which one it was. Testers can buy what is not on offer.
    /// </summary>
    private Offer? FindSold(Sale sale, Books books)
    {
        var record = books.Read<OfferRecord>(sale.Account);
        _ = int.TryParse(sale.Meaning, CultureInfo.InvariantCulture, out var seen);
        return new[] { seen, record.Offer, record.Former }.Concat(round.Select(static entry => IdOf(entry.Offer, 0))).Select(Table.GetOfferDetails)
            .FirstOrDefault(offer => offer.packageId == sale.Product);
    }

    private void Tell(Connection connection) => connection.Send(new EdlpDataMessage
    {
        RouterHeader = RouterHeader.User,
        PayloadURI = UserPayloadURI.GetEDLPOfferData,
        Payload = accounts.Change(books => new EdlpData { activeOffers = GetRunning(books, connection.Account), specialEventPopupID = GetDress(books, connection.Account), headerIndex = 1 }),
    });

    /// <summary>What offers are dressed up in while a feast lasts; otherwise empty.</summary>
    private string GetDress(Books books, long account)
    {
        var theme = books.Read<OfferRecord>(account).IsFestive ? Themes.ThemeMap?.Keys.FirstOrDefault() : Themes.GetActiveThemeKey(Now);
        return string.IsNullOrEmpty(theme) ? "" : $"popup/{theme}";
    }

    private Dictionary<int, float> GetRunning(Books books, long account)
    {
        var record = books.Read<OfferRecord>(account);
        // More time than an offer ever has comes from a clock that was ahead.
        if (record.End - Now is var left && (left < hair || left > duration))
        {
            if (record.Offer != 0)
                record.Turn++;
            Open(record);
            books.Write(account, record);
        }
        return record.Offer == 0 ? [] : new() { [record.Offer] = (float)(record.End - Now).TotalSeconds };
    }

    /// <summary>The next one that there is anything in. The welcome pack comes round until it is bought.</summary>
    private void Open(OfferRecord record)
    {
        (record.Former, record.Offer, record.End, record.IsFestive) = (record.Offer, 0, Now + duration, false);
        for (var i = 0; i < round.Length && record.Offer == 0; i++)
        {
            var (_, offer) = round[record.Turn % round.Length];
            if (offer == Welcome && record.HasWelcome)
                record.Turn++;
            else if (Table.GetOfferDetails(IdOf(offer, record.Turn / round.Length % MostVariants)) is { id: > 0 and var id })
                record.Offer = id;
            else
                record.Turn++;
        }
    }

    private static int IdOf(int offer, int variant) => offer < FirstBase ? offer : EdlpConfig.GetOfferID(offer, variant);
}

internal sealed class OfferRecord : IRecord
{
    public static string Key => "offers";

    public int Offer, Former, Turn;
    public DateTimeOffset End;
    public bool HasWelcome, IsFestive;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(OfferRecord))]
internal sealed partial class OfferRecordJson : JsonSerializerContext;
