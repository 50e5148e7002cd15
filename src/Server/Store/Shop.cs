using System.Globalization;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;
using Microsoft.Data.Sqlite;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Store;

/// <summary>
/// Takes the money for what the game sells, as an app store would; here it is play money. It knows nothing of players and their purses: it hands
/// the buyer a token, and the game server asks it what the token is worth. A purchase is remembered until the buyer has finished it, and for some time after that.
/// </summary>
internal sealed class Shop : IWebPages, IDisposable
{
    private const string Schema = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL; -- like the accounts: everybody waits while a payment is opened
        CREATE TABLE IF NOT EXISTS purchase (
            token TEXT NOT NULL PRIMARY KEY,
            buyer TEXT NOT NULL,
            product TEXT NOT NULL,
            payment TEXT NOT NULL,
            is_finished INTEGER NOT NULL DEFAULT 0) STRICT;
        DROP INDEX IF EXISTS purchase_of_buyer;
        CREATE INDEX IF NOT EXISTS unfinished_purchase ON purchase (buyer) WHERE NOT is_finished; -- whoever buys without end has finished thousands
        CREATE INDEX IF NOT EXISTS purchase_of_payment ON purchase (payment);
        CREATE TABLE IF NOT EXISTS open_payment (id TEXT NOT NULL PRIMARY KEY, product TEXT NOT NULL) STRICT, WITHOUT ROWID;
        """;

    private const int LongestRequest = 16 * 1024; // with the name of every product
    private const int LongestName = 100;

    private readonly Gate gate = new(GateOrder.Last);
    private readonly SqliteConnection database;
    private readonly Random secrets;

    public Shop(ServerSettings settings)
    {
        secrets = settings.Secrets;
        database = settings.DataFolder is { } folder ? new BooksFile(folder, "shop").Open(Prepare) : BooksFile.OpenInMemory(Prepare);

        static void Prepare(SqliteConnection database)
        {
            using var command = new SqliteCommand(Schema, database);
            command.ExecuteNonQuery();
        }
    }

    public void AddTo(IEndpointRouteBuilder web)
    {
        // Written out, for it takes the framework longer to find out what a method wants than the whole server needs to start.
        web.MapPost("/shop/products", http => AnswerAsync(http, (request, buyer) => new ProductDetailsList
        {
            productDetails = [.. request.Products.Select(GetDetail).OfType<ProductDetail>()],
            success = true,
            Unfinished = GetUnfinished(buyer),
        }));
        web.MapPost("/shop/buy", http => AnswerAsync(http, (request, buyer) => Buy(buyer, request)));
        web.MapPost("/shop/finish", http => AnswerAsync(http, (request, buyer) => Finish(buyer, request)));
    }

    /// <summary>The game server has opened a payment. No buyer can pay without one, and each is good for one purchase.</summary>
    public void Expect(string payment, string product)
    {
        using (gate.Enter())
            Run("INSERT INTO open_payment (id, product) VALUES ($1, $2)", payment, product);
    }

    public void Forget(string payment)
    {
        using (gate.Enter())
            Run("DELETE FROM open_payment WHERE id = $1", payment);
    }

    /// <summary>Its goods were delivered long ago.</summary>
    public void ForgetPurchase(string token)
    {
        using (gate.Enter())
            Run("DELETE FROM purchase WHERE token = $1", token);
    }

    /// <summary>What was paid for; null for a token that the shop has never given out, or has forgotten.</summary>
    public (string Product, string PaymentID)? Find(string token)
    {
        using (gate.Enter())
            return All("SELECT product, payment FROM purchase WHERE token = $1", static row => ((string, string)?)(row.GetString(0), row.GetString(1)), token).FirstOrDefault();
    }

    /// <summary>Takes the money on the web page, where only the payment's number tells who pays. Null for what is not sold.</summary>
    public string? Pay(string payment, string product)
    {
        using (gate.Enter())
            return Buy(payment, new BillingRequest { Products = [product], PaymentID = payment }).purchaseToken;
    }

    /// <summary>What was given out for a payment; null as long as it is not made.</summary>
    public string? FindToken(string payment)
    {
        using (gate.Enter())
            return All("SELECT token FROM purchase WHERE payment = $1", static row => row.GetString(0), payment).FirstOrDefault();
    }

    public void Dispose() => database.Dispose();

    private async Task AnswerAsync(HttpContext http, Func<BillingRequest, string, object> answer)
    {
        http.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = LongestRequest;
        if (await ReadAsync(http.Request) is not { Buyer: { Length: > 0 and <= LongestName } buyer } request)
        {
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        object found;
        using (gate.Enter())
            found = answer(request, buyer);
        await http.Response.WriteAsJsonAsync(found, found.GetType(), BillingRecords.Default);
    }

    /// <summary>Null for what makes no sense.</summary>
    private static async Task<BillingRequest?> ReadAsync(HttpRequest http)
    {
        try
        {
            return http.HasJsonContentType() ? await http.ReadFromJsonAsync(BillingRecords.Default.BillingRequest) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Null for what is not sold.</summary>
    public static ProductDetail? GetDetail(string product) =>
        Product.GetPackPriceInUSD(product) is > 0 and var price ? new(product, price.ToString("0.00", CultureInfo.InvariantCulture), "USD") : null;

    /// <summary>No player pays twice for goods that are still to be delivered: the token of the first payment is given again.</summary>
    private PostPurchaseResponse Buy(string buyer, BillingRequest request)
    {
        if (request is not { Products: [var product], PaymentID: { Length: > 0 } payment } || GetDetail(product) is null)
            return new("", null, 1);
        if (GetUnfinished(buyer).FirstOrDefault(purchase => purchase.productID == product) is { } bought)
            return bought;
        if (Run("DELETE FROM open_payment WHERE id = $1 AND product = $2", payment, product) == 0)
            return new("", null, 1);
        var token = secrets.GetHexString(32, lowercase: true);
        Run("INSERT INTO purchase (token, buyer, product, payment) VALUES ($1, $2, $3, $4)", token, buyer, product, payment);
        return new(product, token, 0);
    }

    private PostPurchaseResponse Finish(string buyer, BillingRequest request)
    {
        foreach (var product in request.Products)
            Run("UPDATE purchase SET is_finished = 1 WHERE buyer = $1 AND product = $2 AND NOT is_finished", buyer, product);
        return new(request.Products.FirstOrDefault() ?? "", null, 0);
    }

    private List<PostPurchaseResponse> GetUnfinished(string buyer) =>
        All("SELECT product, token FROM purchase WHERE buyer = $1 AND NOT is_finished", static row => new PostPurchaseResponse(row.GetString(0), row.GetString(1), 0), buyer);

    private int Run(string sql, params ReadOnlySpan<string> values)
    {
        using var command = Command(sql, values);
        return command.ExecuteNonQuery();
    }

    private List<T> All<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<string> values)
    {
        using var command = Command(sql, values);
        using var row = command.ExecuteReader();
        var all = new List<T>();
        while (row.Read())
            all.Add(read(row));
        return all;
    }

    private SqliteCommand Command(string sql, ReadOnlySpan<string> values)
    {
        var command = new SqliteCommand(sql, database);
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }
}
