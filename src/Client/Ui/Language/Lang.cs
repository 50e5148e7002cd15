namespace Ruzizezare.Client.Ui;

/// <summary>The languages of the program, by the numbers under which the choice is stored.</summary>
public enum Lang
{
    English = 0,
    Urdu = 1,
    Arabic = 2,
    Dutch = 3,
    Portguese = 4,
    Spanish = 5,
    Bengali = 6,

    /// <summary>Has no texts of its own and reads the English ones.</summary>
    Hindi = 7,
    Indonesian = 8,
    Turkish = 9,
    Persian = 10,
    Romanian = 11,
    Russian = 12,
    German = 13,
    Hebrew = 14,
    French = 15,
    Japanese = 16,
    Italian = 17,
    Greek = 18,
    Azerbaijani = 19,

    /// <summary>Not chosen yet.</summary>
    Null = 20,
}

public static class Langs
{
    // The codes of Indonesian and Hebrew are the old ones; the server and the string table know no others.
    private static readonly Dictionary<Lang, string> Codes = new()
    {
        [Lang.Urdu] = "ur",
        [Lang.Arabic] = "ar",
        [Lang.Dutch] = "nl",
        [Lang.Portguese] = "pt",
        [Lang.Spanish] = "es",
        [Lang.Bengali] = "bn",
        [Lang.Indonesian] = "in",
        [Lang.Turkish] = "tr",
        [Lang.Persian] = "fa",
        [Lang.Romanian] = "ro",
        [Lang.Russian] = "ru",
        [Lang.German] = "de",
        [Lang.Hebrew] = "iw",
        [Lang.French] = "fr",
        [Lang.Japanese] = "ja",
        [Lang.Italian] = "it",
        [Lang.Greek] = "el",
        [Lang.Azerbaijani] = "az",
    };

    /// <summary>By this code the server knows a language and the string table its texts.</summary>
    public static string Code(this Lang lang) => Codes.GetValueOrDefault(lang, "en");

    /// <summary>The language of a code in any case; English for every other.</summary>
    public static Lang FromCode(string code) =>
        Codes.FirstOrDefault(pair => string.Equals(pair.Value, code, StringComparison.OrdinalIgnoreCase)).Key;

    /// <summary>Its texts run from right to left, and whole screens with them.</summary>
    public static bool RunsRightToLeft(this Lang lang) => lang is Lang.Arabic or Lang.Persian or Lang.Hebrew or Lang.Urdu;
}
