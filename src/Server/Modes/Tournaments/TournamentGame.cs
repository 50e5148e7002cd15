using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Modes.Tournaments;

/// <summary>A game of a tournament. All four pay for the first ones, and the final brings the prizes.</summary>
internal sealed partial class TournamentGame(GameTables tables, Experiments experiments, ServerSettings settings) : GameKind
{
    // The players see how their rooms fill, which player has won, and a countdown. Clients count a little shorter than the server waits.
    private const double UntilFirstGames = 6, UntilFinal = 17, CountdownToFirstGames = 4, CountdownToFinal = 15;
    private const int TriesForNewFace = 20;

    public override bool HasDoubles => false;

    public override bool HasRematch => false;

    public override bool HasWatchers => true;

    public override bool IsInCareer => false;

    public override bool Includes(GameTerms terms) => terms is { Mode: GameMode.Public, RoomType: RoomType.Classic, Suite: SuiteType.Regular, IsTournament: true, IsAllIn: false };

    /// <summary>Tournaments open with a player's level, and the dearer ones later where that is switched on. Testers sit down where they like.</summary>
    public override JoinError GetRefusal(GameTerms terms, long account, Books books) =>
        settings.IsDevelopment || tables.Levels.GetLevelForXp(books.Read<Profile>(account).Xp) >= GetUnlockLevel(terms) ? JoinError.None : JoinError.NotOffered;

    public override void AddTo(GameConfiguration game, GameTerms terms) => game.isTournamentFinal = PlaceOf(terms) == Tournament.Final;

    public override long GetPrice(GameTerms terms) => PlaceOf(terms) == Tournament.Final ? 0 : terms.Cost;

    public override long GetPrize(Room room, WinType winType) => IsFinal(room) ? GetPrize(room, static option => option.firstPlayerWinnings) : 0;

    public override long GetPrizeOfSecond(Room room) => IsFinal(room) ? GetPrize(room, static option => option.secondPlayerWinnings) : 0;

    public override long GetPenalty(Room room, WinType winType) => 0;

    public override double GetIntroduction(GameTerms terms) => PlaceOf(terms) == Tournament.Final ? UntilFinal : UntilFirstGames;

    /// <summary>No face is seen twice in a tournament.</summary>
    public override PlayerInfo DescribeBot(Room room, PlayerInfo peer, IConfigSource tables, Random random)
    {
        var others = Of(room).GetOthers(Tournament.Final, []).Select(static player => player.avatarID).ToArray();
        var bot = base.DescribeBot(room, peer, tables, random);
        for (var i = 0; i < TriesForNewFace && others.Contains(bot.avatarID); i++)
            bot = base.DescribeBot(room, peer, tables, random);
        return bot;
    }

    private int GetUnlockLevel(GameTerms terms)
    {
        var table = tables.GetConfig<TournamentConfig>();
        var ofStake = experiments.IsOn(Experiment.TournamentBetLevelLock) ? table.GetBetOption(terms.Cost)?.unlockLevel ?? 0 : 0;
        return Math.Max(table.configUnlockLevel, ofStake);
    }

    private static long GetPrize(Room room, Func<TournamentOption, float> share) => room.Option is TournamentOption option ? (long)Math.Round((double)share(option) * option.betAmount) : 0;

    private static bool IsFinal(Room room) => PlaceOf(room) == Tournament.Final;
}
