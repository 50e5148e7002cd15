using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Ruzizezare.Server.Store;

/// <summary>
/// The shop's page in the browser: "buy" or "cancel". Both lead back into the game by a link that the system opens it with. The payment's number is
/// all it takes to pay, and cannot be guessed.
/// </summary>
internal sealed class PayPage(Shop shop) : IWebPages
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
        var price = words["SHOP_PLAY_MONEY"].Replace("PRICE", $"$ {detail.localizedPrice}", StringComparison.Ordinal);
        return Show(words, $"""
            <h1>{Text(words["SHOP_BUY"])}</h1>
            <p>{Text(price)}</p>
            <form method="post" action="{Text(GetAddress(payment, product))}"><button>{Text(words["SHOP_BUY_NOW"])}</button></form>
            <a href="{Text(GetWayBack(payment, product, ""))}">{Text(words["CANCEL"])}</a>
            """);
    }

    private string? Pay(HttpContext http, string payment, string product)
    {
        if (payment == "" || shop.Pay(payment, product) is not { } token)
            return null;
        var words = PageWords.For(http.Request);
        var back = Text(GetWayBack(payment, product, token));
        // Most browsers ask before they open a program. A player who says no finds the goods all the same after going back to the game.
        return Show(words, $"""
            <meta http-equiv="refresh" content="0; url={back}">
            <h1>{Text(words["PAID"])}</h1>
            <p>{Text(words["BACK_IN_GAME"])}</p>
            <a href="{back}">{Text(words["TO_GAME"])}</a>
            """);
    }

    private static string GetWayBack(string payment, string product, string token) =>
        $"ruzizezare://purchase?payment_id={Uri.EscapeDataString(payment)}&transaction_id={Uri.EscapeDataString(token)}&product_id={Uri.EscapeDataString(product)}";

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
