using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Rooms;

/// <summary>A feature that shows on a player's card, such as a frame round the picture, or in the career that comes with it, such as the
/// league.</summary>
internal interface IPlayerCardPart : IPart
{
    void AddTo(PlayerInfo card, long account, Books books);

    /// <summary>Belongs to the little that a row of a list shows, too, and only looks at the books.</summary>
    bool IsInRows => false;
}

/// <summary>How players appear to each other.</summary>
internal sealed class PlayerCards(Parts<IPlayerCardPart> parts, IEnumerable<IPlayerCardPart> all, ServerSettings settings)
{
    private readonly IPlayerCardPart[] partsInRows = [.. all.Where(static part => part.IsInRows)];

    public PlayerInfo Of(Account account, Books books)
    {
        var profile = books.Read<Profile>(account.Id);
        var card = Describe(account, profile);
        Complete(card, profile.Games, (long)(settings.Clock.GetUtcNow() - account.Created).TotalSeconds, profile.ShowcaseDice);
        parts.Each(books, part => part.AddTo(card, account.Id, books));
        (card.playerStats!.frameID, card.playerStats.vipData) = (card.frameID, card.vipData);
        return card;
    }

    /// <summary>The same without the career. A list has up to a thousand rows, and everybody waits for the books meanwhile.</summary>
    public PlayerInfo InRow(Account account, Books books)
    {
        var card = Describe(account, books.Look<Profile>(account.Id));
        foreach (var part in partsInRows)
            part.AddTo(card, account.Id, books);
        return card;
    }

    private static PlayerInfo Describe(Account account, Profile profile) => new()
    {
        id = account.UserId,
        gameCode = account.GameCode,
        name = profile.Name is { Length: > 0 } name ? name : Profile.GuestName(account.Id), // of a deleted account nothing else is left
        avatarID = profile.AvatarId,
        diceID = profile.DiceId,
        customBoardSkinID = profile.BoardId,
        countryCode = profile.CountryCode,
        isBot = profile.IsCompanion,
        coins = account.Gold,
        xp = profile.Xp,
        RatingData = profile.Rating,
        trophyData = profile.Trophies,
    };

    /// <summary>Adds the career that the others see when they look closer.</summary>
    public static PlayerInfo Complete(PlayerInfo player, GameStat games, long ageInSeconds, List<string>? showcaseDice = null)
    {
        player.playerStats = new PlayerStat
        {
            name = player.name,
            avatarId = player.avatarID,
            xp = (int)player.xp,
            coins = player.coins,
            gameCode = player.gameCode,
            countryCode = player.countryCode,
            ageInSeconds = ageInSeconds,
            showcaseDice = showcaseDice,
            RatingData = player.RatingData,
            trophyData = player.trophyData,
            frameID = player.frameID,
            vipData = player.vipData,
            currentLeague = (int)player.CurrentLeagueTier,
        };
        player.playerStats.SetGames(games);
        return player;
    }
}
