/*
 * Picks a language from the browser's request and looks up the page's texts in it. The table is
 * read once from an embedded resource, on first use, and shared by all requests; an instance holds
 * only the chosen language code.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Microsoft.AspNetCore.Http;

namespace Ruzizezare.Server.Store;

/// <summary>The words of the shop's page, in the language that the browser asks for.</summary>
internal sealed class PageWords
{
    private static readonly Lazy<Dictionary<string, Dictionary<string, string>>> all = new(Read);

    // These languages go by another name here than in the browser.
    private static readonly Dictionary<string, string> otherNames = new() { ["id"] = "in", ["he"] = "iw" };

    private readonly string code;

    private PageWords(string code) => this.code = code;

    /// <summary>
    /// With no match the default entry has a null key, and the code itself is the browser's name.
    /// </summary>
    public string Language => otherNames.FirstOrDefault(entry => entry.Value == code) is { Key: { } name } ? name : code;
    public bool IsMirrored => code is "ur" or "ar" or "fa" or "iw";
    public string this[string key] => all.Value[key][code];

    public static PageWords For(HttpRequest request)
    {
        // Wishes are tried in the order they are written; their weights are not compared.
        foreach (var wish in request.Headers.AcceptLanguage.ToString().Split(','))
        {
            // "pt-BR;q=0.8" becomes "pt".
            var name = wish.Split('-', ';')[0].Trim().ToLowerInvariant();
            var code = otherNames.GetValueOrDefault(name, name);
            // The languages of this one text stand for all: a key without the chosen code makes
            // the indexer throw.
            if (all.Value["PAID"].ContainsKey(code))
                return new(code);
        }
        return new("en");
    }

    private static Dictionary<string, Dictionary<string, string>> Read()
    {
        using var file = typeof(PageWords).Assembly.GetManifestResourceStream("PageWords.json")!;
        return JsonSerializer.Deserialize(file, PageWordsJson.Default.DictionaryStringDictionaryStringString)!;
    }
}

[JsonSerializable(typeof(Dictionary<string, Dictionary<string, string>>))]
internal sealed partial class PageWordsJson : JsonSerializerContext;
