/*
 * Turns moments of a game (toss, start, checker move, reroll, chat, end, quit) into named events
 * for Firebase, the attribution service and, where one is initialized, the social network of the
 * current launch. Milestones come from comparing the user's stored counters with fixed numbers, so
 * the order of calls matters: GameStarted and GameEnded must run before the game is booked in
 * those counters, StatisticsUpdated after it. Games on the device take a shorter path through
 * GameStarted, GameQuit and DeviceGameEnded. The private helpers decide which receivers get an
 * event, and the only thing stored here is the FirstGame preference.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>What is counted about games. Numbers of games are those before the game in question.</summary>
public static class GameReports
{
    /// <summary>
    /// Compared with the count including the game just ended, and only on an exact match, so a
    /// total that jumps past a number sends nothing for it.
    /// </summary>
    private static readonly int[] publicGames = [50, 100, 250, 500, 1000, 1500, 2500, 3000, 3500];
    private static readonly int[] gamesWon = [10, 20, 30, 50, 75, 100];

    public static void TossEnded(GameData game, Toss toss)
    {
        // Equal dice decide nothing and send nothing, nor does a toss in which the user has no
        // seat. With dice 5 and 3 and the user at index 1, 3 > 5 is false and "opponent" is sent.
        if (toss.dices is [var first, var second, ..] && first != second && game.GetSelfIndex() is >= 0 and var self)
            FirebaseManager.LogEvent("first_toss_end", ("toss_won", toss.dices[self] > toss.dices[1 - self] ? "self" : "opponent"));
    }

    public static void GameStarted(GameData game)
    {
        var config = game.gameConfig;
        if (!config.isRemoteGame)
        {
            FirebaseManager.LogGameStartEvent(config, config.againstAI);
            LogFirstGame("Local");
            return;
        }
        // The two names serve different receivers: label goes out as the gameMode parameter, while
        // kind is the ending of an attribution event name and may be empty.
        string label = FirebaseManager.GetMode(config), kind = GetKind(config);
        Track("GAME_START_", kind);
        LogSocially("game_start", ("gameMode", label));
        if (game.GetOpponentPlayer() is { } opponent)
            FirebaseManager.LogGameStartEvent(config, opponent.isBot);
        // What follows depends on the user's age and counters, so without user data only the
        // general start events above go out.
        if (UserManager.I.userData is not { } user)
            return;
        int age = user.GetAgeInDays();
        if (age == 1)
        {
            AttributionManager.I.TrackEvent("D1_GAME_START");
            LogEverywhere("d1_game_start");
        }
        // The game now starting is not in gamesPlayed yet: 0 means this is the first, 1 the
        // second.
        if (user.gameStat.gamesPlayed == 0)
        {
            Track("FIRST_GAME_START_", kind);
            LogSocially("first_game_start", ("gameMode", label));
            LogFirstGame(label);
        }
        else if (user.gameStat.gamesPlayed == 1)
        {
            FirebaseManager.LogSecondGameStart(label);
            if (age == 0)
                LogEverywhere("D0_second_game");
        }
    }

    /// <summary>How many new players come as far as moving a checker.</summary>
    public static void TokenMoves(PlayerData player, GameConfiguration config)
    {
        if (config.isRemoteGame && player.turnCount == 1 && UserManager.I.userData is { gameStat.gamesPlayed: 0 })
            FirebaseManager.LogEvent("first_token_move");
    }

    public static void ReRollAsked()
    {
        AttributionManager.I.TrackEvent("UNDO_USED");
        LogEverywhere("undo_used");
    }

    public static void Chatted()
    {
        AttributionManager.I.TrackEvent("GAME_CHAT");
        LogEverywhere("game_chat");
    }

    public static void EmojiSent()
    {
        AttributionManager.I.TrackEvent("GAME_EMOJI");
        LogEverywhere("game_emoji");
    }

    /// <summary>Another roll was paid for; so many were before it on this device.</summary>
    public static void ReRolled(int before)
    {
        // The count excludes the reroll just paid for, so 1 gives reroll2_D0 and 4 gives
        // reroll5_D0. Only users on day 0 are counted.
        if (UserManager.I.userData is not { } user || user.GetAgeInDays() != 0 || before is not (1 or 4))
            return;
        FirebaseManager.LogEvent($"reroll{before + 1}_D0");
        AttributionManager.I.TrackEvent($"REROLL_{before + 1}_D0");
    }

    public static void GameEnded(GameData game, GameEnd result, bool won)
    {
        var config = game.gameConfig;
        // User data must be present here, and the counters must not include this game yet, or each
        // "+ 1" and first/second test below would be one off.
        var stat = UserManager.I.userData!.gameStat;
        bool isBot = game.GetOpponentPlayer() is { isBot: true };
        Track("GAME_END_", GetKind(config));
        if (won)
            Track("GAME_WON_", GetKind(config));
        // Games outside the statistics skip the milestones and the won or lost events, but still
        // send the end events further down.
        if (GameKinds.Of(config).CountsInStatistics)
        {
            // With 49 games played before this one, the sum is 50 and PUBLIC_GAMES_PLAYED_50 is
            // sent.
            if (config.gameMode == GameMode.Public && publicGames.Contains(stat.gamesPlayed + 1))
                AttributionManager.I.TrackEvent($"PUBLIC_GAMES_PLAYED_{stat.gamesPlayed + 1}");
            if (won)
            {
                LogFirstOnes(stat.twoGamesWon + stat.privateGamesWon, "win");
                LogSocially("game_won", ("gameMode", FirebaseManager.GetMode(config)));
                FirebaseManager.LogGameWonEvent(config, isBot);
            }
            else
            {
                FirebaseManager.LogGameLostEvent(config, isBot);
            }
            LogFirstOnes(stat.gamesPlayed, "end");
        }
        LogSocially("game_end", ("gameMode", FirebaseManager.GetMode(config)));
        FirebaseManager.LogGameEndEvent(config, isBot);
        if (result.winType == WinType.Gammon)
            FirebaseManager.LogEvent("game_won_gammon");
    }

    /// <summary>The statistics of the game are booked.</summary>
    public static void StatisticsUpdated(bool isTournament)
    {
        var user = UserManager.I.userData!;
        // No "+ 1" here, unlike in GameEnded, because the counters already hold the finished game.
        if (!isTournament && gamesWon.Contains(user.gameStat.twoGamesWon))
            AttributionManager.I.TrackEvent($"GAMES_WON_{user.gameStat.twoGamesWon}");
        // Adds games won to tournaments played: 3 and 2 make 5, which sends public5_D0 on day 0.
        int played = user.gameStat.twoGamesWon + user.tournStats.tournamentsPlayed;
        if (user.GetAgeInDays() != 0 || played is not (5 or 10))
            return;
        FirebaseManager.LogEvent($"public{played}_D0");
        AttributionManager.I.TrackEvent($"PUBLIC_{played}_D0");
    }

    public static void GameQuit(GameConfiguration config, bool isBot)
    {
        FirebaseManager.LogGameQuitEvent(config, isBot);
        // Leaving a game on the device also ends it, and against the AI that counts as a loss. A
        // remote game sends only the quit event from here.
        if (!config.isRemoteGame)
            DeviceGameEnded(config, won: false);
    }

    /// <summary>Two people at one machine both win and lose, so nothing is said of that.</summary>
    public static void DeviceGameEnded(GameConfiguration config, bool won)
    {
        if (config.againstAI && won)
            FirebaseManager.LogGameWonEvent(config, isBot: true);
        else if (config.againstAI)
            FirebaseManager.LogGameLostEvent(config, isBot: true);
        FirebaseManager.LogGameEndEvent(config, config.againstAI);
    }

    /// <summary>
    /// The empty string for other modes is a signal to Track to send nothing.
    /// </summary>
    private static string GetKind(GameConfiguration config) => config.gameMode switch
    {
        GameMode.Private => "FRIENDS",
        GameMode.Public => "1ON1",
        _ => "",
    };

    private static void LogFirstGame(string mode)
    {
        // A missing preference reads as true, meaning no first game was reported on this device.
        // Only "Local" is held back by it, since the caller has already checked the user's counter
        // for remote games. Either way it is then cleared, so a local game after a remote first
        // one is not reported.
        if (!GamePrefs.GetBool(Prefs.FirstGame, true) && mode == "Local")
            return;
        FirebaseManager.LogFirstGameStart(mode);
        GamePrefs.SetBool(Prefs.FirstGame, false);
        GamePrefs.Flush();
    }

    private static void LogFirstOnes(int before, string what)
    {
        // 0 gives "first", 1 gives "second", and from 2 on nothing is sent.
        if (before < 2)
            FirebaseManager.LogEvent($"{(before == 0 ? "first" : "second")}_game_{what}");
    }

    private static void Track(string prefix, string kind)
    {
        if (kind != "")
            AttributionManager.I.TrackEvent(prefix + kind);
    }

    /// <summary>
    /// Reaches Firebase and the social network but not the attribution service, so callers send
    /// that event themselves under its own name.
    /// </summary>
    private static void LogEverywhere(string name)
    {
        FirebaseManager.LogEvent(name);
        LogSocially(name);
    }

    private static void LogSocially(string name, params (string, string)[] parameters)
    {
        // Without an initialized network the event is dropped, not kept for later.
        if (Launch.Current.SocialNetwork is { IsInitialized: true } network)
            network.LogAppEvent(name, parameters);
    }
}
