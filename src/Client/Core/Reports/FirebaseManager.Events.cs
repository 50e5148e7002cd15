/*
 * Puts together the names under which games and payments are counted and hands them to LogEvent.
 * The five methods for the course of a game go through LogGame, which takes the mode from GetMode
 * and makes it part of the name. The first and second game methods get the mode as text from their
 * caller and send it as a parameter, so their names are the same in every mode.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Core;

// What several places count in the same words.
public static partial class FirebaseManager
{
    public static void LogGameStartEvent(GameConfiguration config, bool isBot) => LogGame("start", config, isBot);

    public static void LogGameEndEvent(GameConfiguration config, bool isBot) => LogGame("end", config, isBot);

    public static void LogGameWonEvent(GameConfiguration config, bool isBot) => LogGame("won", config, isBot);

    public static void LogGameLostEvent(GameConfiguration config, bool isBot) => LogGame("lost", config, isBot);

    public static void LogGameQuitEvent(GameConfiguration config, bool isBot) => LogGame("quit", config, isBot);

    public static void LogFirstGameStart(string mode) => LogEvent("first_game_start", ("gameMode", mode));

    public static void LogSecondGameStart(string mode) => LogEvent("second_game_start", ("gameMode", mode));

    /// <summary>A player who buys also plays on.</summary>
    public static void LogQualityPayerEvent() => LogEvent("Quality_Payer");

    /// <summary>Empty for the kinds of game that are not counted.</summary>
    public static string GetMode(GameConfiguration config) => config switch
    {
        { gameMode: GameMode.Offline } => "Local",
        { gameMode: GameMode.Private } => "Friends",
        { gameMode: GameMode.Public, roomType: RoomType.Classic or RoomType.Hypergammon } => "1_on_1",
        _ => "",
    };

    /// <summary>
    /// A public classic game won against a bot is counted as "game_won_1_on_1_bot".
    /// </summary>
    private static void LogGame(string what, GameConfiguration config, bool isBot)
    {
        // The pattern tests the length and names the mode in one go; a public game of another room
        // type gives "" and is not counted.
        if (GetMode(config) is { Length: > 0 } mode)
            LogEvent($"game_{what}_{mode}_{(isBot ? "bot" : "2p")}");
    }
}
