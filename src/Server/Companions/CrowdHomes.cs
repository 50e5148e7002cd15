namespace Ruzizezare.Server.Companions;

/// <summary>What people are called where they live.</summary>
internal static class CrowdHomes
{
    /// <summary>Countries in each of which the names of all are at home.</summary>
    private static readonly string[] neighbours =
    [
        "DE AT CH LI LU NL BE SR",
        "SE FI NO DK IS EE LV LT",
        "FR IT MC SM VA MT HT",
        "ES PT BR MX AR CL CO PE VE EC BO PY UY CR CU DO GT HN NI PA SV AD GQ",
        "GB IE US CA AU NZ BS BB JM TT GD LC VC AG DM KN BZ GY AW CW",
        "RU UA BY MD RO PL CZ SK HU BG RS HR SI BA ME MK AL XK",
        "TR AZ TM UZ TJ KZ KG IR AF",
        "EG MA DZ TN LY SD SA AE QA KW BH OM YE JO LB SY IQ PS MR SO DJ KM",
        "IN PK BD LK NP BT MV",
        "ID MY SG BN TL",
        "JP KR",
        "GH NG ZA KE AO BF BI BJ BW CD CF CG CI CM CV ER ET GA GM GN GW LR LS MG ML MU MW MZ NA NE RW SC SL SN SS ST SZ TD TG TZ UG ZM ZW",
    ];

    private static readonly Dictionary<string, (string Name, string Country, string Avatar)[]> byCountry = neighbours
        .Select(static countries => countries.Split(' '))
        .SelectMany(static countries => countries.Select(country => (country, Names: CrowdNames.All.Where(person => countries.Contains(person.Country)).ToArray())))
        .ToDictionary(static home => home.country, static home => home.Names);

    /// <summary>Countries without names of their own in the list get names from all over the world.</summary>
    public static (string Name, string Country, string Avatar)[] GetNames(string country) =>
        byCountry.GetValueOrDefault(country) ?? (Array.FindAll(CrowdNames.All, person => person.Country == country) is { Length: > 0 } own ? own : CrowdNames.All);
}
