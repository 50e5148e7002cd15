/*
 * Keeps count of a new player's free games and decides which one is due. The state is one
 * FirstGamesRecord per account, which AreDue compares with the games counted in the player's
 * Profile. IsNext admits a game by its prize, the user record and the game's end report the
 * progress, and a message from the client sets the skip flag, which nothing here clears.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Modes.Onboarding;

/// <summary>
/// The simplified games with which new players begin, if the server wants it. They cost nothing and still bring their prize, so only the one
/// that is due can be played; any other game ends them.
/// </summary>
internal sealed class FirstGames(AccountStore accounts, ServerSettings settings) : IFeature, IUserRecordPart, IGameEndPart
{
    private const int Count = 3;

    /// <summary>
    /// Numbers begin at 1, so the cards show one, two and three prize steps. IsNext reckons with
    /// Played + 1 times the same step; change both together, or a card names a prize that is
    /// refused.
    /// </summary>
    private static readonly List<OnboardingGameMetaInfo> cards = [.. Enumerable.Range(1, Count).Select(static number => new OnboardingGameMetaInfo
    {
        Header = $"ONBOARDING_GAME_{number}",
        SubHeader = $"ONBOARDING_GAME_{number}_MSG",
        BetAmount = number * OnboardingData.PrizeStep,
    })];

    public void AddTo(MessageHandlers handlers) => handlers.On<SkipOnboardingPayload>(RouterHeader.User, UserPayloadURI.SkipOnboarding, (connection, _) =>
        accounts.Change(books => books.Change<FirstGamesRecord>(connection.Account, static record => record.IsSkipped = true)));

    public void AddTo(UserPayload record, Account account, Books books)
    {
        if (settings.HasFirstGames)
            record.OnboardingData = new OnboardingData
            {
                ShowOnboardingFlow = AreDue(books, account.Id),
                OnboardingGamesCompleted = books.Read<FirstGamesRecord>(account.Id).Played,
                MaxOnboardingGames = Count,
                OnboardingGamesInfo = cards,
            };
    }

    /// <summary>Whether the player's next first game is the one for this prize.</summary>
    public bool IsNext(long prize, long account, Books books) =>
        settings.HasFirstGames && AreDue(books, account) && prize == (books.Read<FirstGamesRecord>(account).Played + 1) * OnboardingData.PrizeStep;

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        if (!game.Config.IsOnboardingMode)
            return;
        // Played must go up before AreDue is asked below. The comparison there also needs the
        // profile to have counted this game: after the first one both numbers must be 1, or the
        // flow is reported as not due.
        books.Change<FirstGamesRecord>(game.Account, static record => record.Played++);
        result.OnboardingGameEndData = new()
        {
            ShowOnboardingFlow = AreDue(books, game.Account),
            OnboardingGamesCompleted = books.Read<FirstGamesRecord>(game.Account).Played,
        };
    }

    /// <summary>
    /// A game that raises gamesPlayed but not Played makes the two differ, and that closes the
    /// series: with Played 1 and gamesPlayed 2 nothing is due.
    /// </summary>
    private static bool AreDue(Books books, long account) =>
        books.Read<FirstGamesRecord>(account) is { IsSkipped: false, Played: < Count } record && books.Read<Profile>(account).Games.gamesPlayed == record.Played;
}

internal sealed class FirstGamesRecord : IRecord
{
    public static string Key => "FirstGamesRecord";

    public int Played;
    public bool IsSkipped;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(FirstGamesRecord))]
internal sealed partial class FirstGamesRecordJson : JsonSerializerContext;
