using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Store;

/// <summary>What the lobby offers by itself: gold to a player who cannot go on playing, else, once, the offer that runs now.</summary>
internal sealed class LobbyOffer : Singleton<LobbyOffer>
{
    /// <summary>The player has seen an offer since the program was started, be it by himself. He finds the next one in the lobby.</summary>
    public bool WasShown { get; set; }

    /// <summary>For a player who could pay his last game: one at a friend's table costs nothing.</summary>
    private static GameConfiguration Cheapest => new() { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = GameStakes.GetLowestBet(), isRemoteGame = true };

    /// <summary>Null if there is nothing to offer.</summary>
    public Action? Choose()
    {
        if (UserManager.I.userData is not { } user)
            return null;
        if (GameManager.I.lastGameConfiguration is { isRemoteGame: true } last && !user.IsGoldSufficient(GameStakes.GetLowestBet(), last.gameMode, last.roomType, last.suiteType))
            return last.isAllInBet ? null : () => ModalManager.I.OpenLowGoldModal(last.GetBetOption().betAmount > user.gold ? last : Cheapest, "lobby");
        if (WasShown || user.gameStat.gamesPlayed == 0 || user.Part<Offers>().ActiveID == 0)
            return null;
        return static () => ModalManager.I.OpenModal(ModalNames.OfferHandlerModal, LobbySurfaces.FromLobby());
    }
}
