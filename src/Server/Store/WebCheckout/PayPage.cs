using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Server.Store;

/// <summary>
/// The shop's page in the browser: "buy" or "cancel". Both lead back into the game by a link that the system opens it with, if that finds the player's
/// own. The payment's number is all it takes to pay, and cannot be guessed.
/// </summary>
internal sealed class PayPage(Shop shop, StoreShelves shelves) : IWebPages
{
    private const string Address = "/shop/pay", Style = """
        body { margin: 0; min-height: 100vh; display: grid; place-content: center; text-align: center; font: 20px/1.5 "Open Sans", sans-serif; color: #fff8e7; background: #0f1b3d }
        main { margin: 16px; padding: 32px; max-width: 420px; border: 2px solid #d9a441; border-radius: 24px; background: #22386f }
        button, a { display: inline-block; margin: 8px; padding: 12px 32px; border: 0; border-radius: 14px; font: 700 20px "Open Sans", sans-serif; text-decoration: none; color: #3a2408; background: #f2b84b; cursor: pointer }
        a { color: #fff8e7; background: #3b59a6 }
        """;

    public static string GetAddress(string payment, string product) => $"{Address}?payment={Uri.EscapeDataString(payment)}&product={Uri.EscapeDataString(product)}";

    public void AddTo(IEndpointRouteBuilder web)
    {
        web.MapGet(Address, http => AnswerAsync(http, Ask));
        web.MapPost(Address, http => AnswerAsync(http, Pay));
    }

    private static async Task AnswerAsync(HttpContext http, Func<HttpContext, string, string, string?> answer)
    {
        if (answer(http, http.Request.Query["payment"].ToString(), http.Request.Query["product"].ToString()) is not { } page)
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        http.Response.ContentType = "text/html; charset=utf-8";
        http.Response.Headers.CacheControl = "no-store";
        await http.Response.WriteAsync(page);
    }

    private string? Ask(HttpContext http, string payment, string product)
    {
        if (payment == "" || Shop.GetDetail(product) is not { } detail)
            return null;
        var words = PageWords.For(http.Request);
        // The browser has gone back to the question, or shows it once more.
        if (shop.FindToken(payment) is { } token)
            return Thank(words, FindWayBack(http, payment, product, token), goesByItself: false);
        var price = words["SHOP_PLAY_MONEY"].Replace("PRICE", $"$ {detail.localizedPrice}", StringComparison.Ordinal);
        return Show(words, $"""
            <h1>{Text(words["SHOP_BUY"])}</h1>
            <p>{Text(GetName(product, words))}</p>
            <p>{Text(price)}</p>
            <form method="post"><button>{Text(words["SHOP_BUY_NOW"])}</button></form>
            {Link(FindWayBack(http, payment, product, ""), words["CANCEL"])}
            """);
    }

    private string? Pay(HttpContext http, string payment, string product)
    {
        if (payment == "" || shop.Pay(payment, product) is not { } token)
            return null;
        return Thank(PageWords.For(http.Request), FindWayBack(http, payment, product, token), goesByItself: true);
    }

    /// <summary>Most browsers ask before they open a program. A player who says no finds the goods all the same after going back to the game.</summary>
    private static string Thank(PageWords words, string? back, bool goesByItself) => Show(words, $"""
        {(goesByItself && back is not null ? $"<meta http-equiv=\"refresh\" content=\"0; url={Text(back)}\">" : "")}
        <h1>{Text(words["PAID"])}</h1>
        <p>{Text(words["BACK_IN_GAME"])}</p>
        {Link(back, words["TO_GAME"])}
        """);

    /// <summary>Empty for what is neither gold nor gems.</summary>
    private string GetName(string product, PageWords words) => shelves.Find(product) switch
    {
        (StoreType.Gold, { } pack) => $"{pack.grant} {words["REWARD_GOLD"]}",
        (StoreType.Gem, { } pack) => $"{pack.grant} {words["REWARD_GEMS"]}",
        _ => "",
    };

    /// <summary>Null for a client that a link does not find.</summary>
    private static string? FindWayBack(HttpContext http, string payment, string product, string token) =>
        http.Request.Query.ContainsKey(InitiatePurchaseResponse.Stays)
            ? null
            : $"ruzizezare://purchase?payment_id={Uri.EscapeDataString(payment)}&transaction_id={Uri.EscapeDataString(token)}&product_id={Uri.EscapeDataString(product)}";

    private static string Link(string? address, string label) => address is null ? "" : $"""<a href="{Text(address)}">{Text(label)}</a>""";

    private static string Show(PageWords words, string content) => $"""
        <!DOCTYPE html>
        <html lang="{words.Language}" dir="{(words.IsMirrored ? "rtl" : "ltr")}">
        <meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>ruzizezare</title>
        <style>{Style}</style>
        <main>{content}</main>
        </html>
        """;

    private static string Text(string words) => WebUtility.HtmlEncode(words);
}
