using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.User;

/// <summary>The countries that a player can come from.</summary>
[ConfigType(-2)]
public class CountryConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("all")] public List<Country>? countries; // in the order they are shown

    private Dictionary<string, Country>? countryMap;

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>The countries by code. Of two with the same code the first one counts.</summary>
    public Dictionary<string, Country> GetCountryMap()
    {
        if (countryMap is null or { Count: 0 })
            countryMap = (countries ?? []).DistinctBy(country => country.code ?? "").ToDictionary(country => country.code ?? "");
        return countryMap;
    }

    /// <summary>The country of a code, or for an unknown one the whole world.</summary>
    public Country GetCountryByCode(string? code) =>
        GetCountryMap().GetValueOrDefault(code ?? "") ?? new Country { code = "", name = "GLOBAL", PhoneCode = "" };

    public string GetCountryNameByCode(string? code, Func<string, string> localise)
    {
        if (!string.IsNullOrEmpty(code) && GetCountryMap().TryGetValue(code, out var country)) return country.name ?? "";
        return localise("GLOBAL") is { Length: > 0 } text ? text : "GLOBAL";
    }

    public string GetRandomCountryCode(Random random) =>
        countries is { Count: > 0 } ? countries[random.Next(countries.Count)].code ?? "" : "";
}

public class Country
{
    [JsonPropertyName("name")] public string? name;
    [JsonPropertyName("code")] public string? code;
    [JsonPropertyName("phoneCode")] public string? PhoneCode;
}
