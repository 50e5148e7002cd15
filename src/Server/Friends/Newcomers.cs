using System.Security.Cryptography;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Friends;

/// <summary>Opens accounts for the players that the server itself plays.</summary>
internal static class Newcomers
{
    /// <summary>A bot from the tables keeps name, face and career.</summary>
    public static Account Open(Books books, PlayerStat card) => Open(books, Describe(card), card.gameCode);

    public static Account Open(Books books, Profile profile, string? gameCode = null)
    {
        var account = books.Create(NewDevice(), gameCode, TimeSpan.FromDays(1 + BotCard.CountDays(profile.Games)));
        books.Write(account.Id, profile);
        books.Write(account.Id, new CompanionRecord());
        return account;
    }

    /// <summary>As secret as a real one, or any client could sign in with it.</summary>
    public static string NewDevice() => RandomNumberGenerator.GetHexString(32);

    private static Profile Describe(PlayerStat card) => new()
    {
        IsCompanion = true,
        Name = card.name ?? "",
        CountryCode = card.countryCode ?? "",
        AvatarId = card.avatarId ?? "",
        Xp = card.xp,
        ShowcaseDice = card.showcaseDice ?? ["", "", ""],
        Rating = card.RatingData ?? new(),
        Trophies = card.trophyData ?? new() { IsTrophyRoadEnabled = true },
        Games = card.GetGames(),
    };
}

/// <summary>Marks the account of a companion.</summary>
internal sealed class CompanionRecord : IRecord
{
    public static string Key => "Companion";

    public List<string> Asked = []; // to become buddies, by their game codes
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(CompanionRecord))]
internal sealed partial class CompanionRecordJson : JsonSerializerContext;
