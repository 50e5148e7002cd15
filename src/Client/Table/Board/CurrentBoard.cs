using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

/// <summary>Which board lies on the table: the player's own, or else his opponent's, or else that of the arena.</summary>
internal static class CurrentBoard
{
    private const string DefaultArena = "Rookie";

    /// <summary>With what the names of its pictures begin.</summary>
    public static string GetAssetPrefix() => GetAssetPrefix(GetId());

    public static string GetAssetPrefix(string board) => Find(board).BoardAssetPrefix is { Length: > 0 } prefix ? prefix : BoardSkin.Standard;

    public static Board Find(string board) => ConfigManager.I.GetConfig<BoardSkinConfig>().GetBoardInfo(board);

    public static string GetId()
    {
        if (GameManager.I.gameConfiguration is not { isRemoteGame: true, IsOnboardingMode: false } config)
            return BoardSkin.Standard;
        if (GameManager.I.Kind.BoardId is { } board)
            return board;
        var own = UserManager.I.userData?.activeBoardId;
        // Nothing is at stake: friends sit at the player's own board, all others at a plain one.
        if (config.roomCost == 0)
            return config.gameMode == GameMode.Private && !string.IsNullOrEmpty(own) ? own : BoardSkin.Standard;
        var custom = string.IsNullOrEmpty(own) ? GameManager.I.gameData?.GetOpponentPlayer()?.customBoardSkinID : own;
        return string.IsNullOrEmpty(custom) ? GetCurrentArenaName() : custom;
    }

    /// <summary>The arena of the present game, which names its pictures.</summary>
    public static string GetCurrentArenaName() =>
        GameManager.I.gameConfiguration is { roomCost: not 0 } config && config.GetBetOption().arenaName is { Length: > 0 } arena ? arena : DefaultArena;
}
