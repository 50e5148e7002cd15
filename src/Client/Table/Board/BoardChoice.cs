using Ruzizezare.Client.Game;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>One of the two boards that could lie on the table.</summary>
/// <param name="Id">The player's own, or that of the arena if there is none.</param>
internal sealed record PlayersBoard(PlayerData Player, string Id);

/// <summary>Two people who have brought different boards can each choose which of them to see.</summary>
internal static class BoardChoice
{
    /// <summary>The user's own first; none where there is nothing to choose.</summary>
    public static PlayersBoard[] Find()
    {
        var manager = GameManager.I;
        if (manager.gameConfiguration is not { suiteType: SuiteType.Regular, isRemoteGame: true, isSpectator: false, IsOnboardingMode: false } || !manager.Kind.IsAgainstPeople
            || manager.gameData is not { } game || game.GetSelfPlayer() is not { } self || game.GetOpponentPlayer() is not { } rival
            || (self.customBoardSkinID ?? "") == (rival.customBoardSkinID ?? ""))
            return [];
        return [Of(self), Of(rival)];
    }

    private static PlayersBoard Of(PlayerData player) => new(player, player.customBoardSkinID is { Length: > 0 } own ? own : CurrentBoard.GetCurrentArenaName());
}
