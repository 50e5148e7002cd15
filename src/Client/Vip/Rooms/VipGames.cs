/*
 * Starts games in the VIP rooms by hosting, challenging or watching. Host and Challenge set the
 * players on VipMatchingScreen, then pass a GameConfiguration to Play, which checks network, user,
 * membership and gold before the game begins. Watch makes only the network check and calls
 * GameManager itself, so a watcher needs neither membership nor gold.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Vip;

/// <summary>The ways into a game of the VIP rooms. Whatever speaks against one says so and ends the way.</summary>
internal static class VipGames
{
    private const string Source = "vip_lobby";

    /// <summary>Opens a table, at which the player waits for a challenger.</summary>
    public static void Host(BetOption stake, RoomType roomType, bool isDoublingEnabled)
    {
        VipMatchingScreen.SetPlayers(null, null);
        Play(new GameConfiguration
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            suiteType = SuiteType.Vip,
            roomType = roomType,
            roomCost = stake.betAmount,
            isDoublingDisabled = !isDoublingEnabled,
            isRemoteGame = true,
        });
    }

    /// <summary>Sits down at a host's table.</summary>
    public static void Challenge(OpenRoomInfo room)
    {
        // The players are set before Play makes its checks, so they stay set even if the game is
        // then refused. The room must carry its roomInfo.
        VipMatchingScreen.SetPlayers(null, room.hostInfo);
        Play(ConfigFor(room.roomInfo!));
    }

    /// <summary>Every player may watch, and it costs nothing.</summary>
    public static void Watch(LiveRoomInfo room)
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        VipMatchingScreen.SetPlayers(room.hostInfo, room.opponentInfo);
        var config = ConfigFor(room.roomInfo!);
        config.isSpectator = true;
        // ConfigFor does not copy the doubling rule, so a watched game takes it from its room
        // here.
        config.isDoublingDisabled = room.roomInfo!.isDoublingDisabled;
        GameManager.I.Init(config);
        FirebaseManager.LogEvent("player_spectate");
    }

    private static GameConfiguration ConfigFor(RoomInfo room) => new()
    {
        roomId = room.roomID,
        gameMode = room.gameMode,
        gameType = GameType.Dudar,
        roomType = room.roomType,
        suiteType = room.suiteType,
        roomCost = room.roomCost,
        isRemoteGame = true,
    };

    /// <summary>
    /// The checks run in order and the first that fails ends the way. Gold equal to the cost is
    /// enough: for a cost of 500, 499 opens the low gold modal and 500 goes on.
    /// </summary>
    private static void Play(GameConfiguration config)
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true) || UserManager.I.userData is not { } user)
            return;
        if (VipManager.I is not { CanPlayVipGame: true })
            ModalManager.I.OpenVipSubscriptionPerksModal(Source, ModalLaunchType.SystemLaunch);
        else if (user.gold < config.roomCost)
            ModalManager.I.OpenLowGoldModal(config, Source);
        else
            TestBoard.SetUpBefore(config, () =>
            {
                GameManager.I.Init(config);
                EventManager.I.TriggerEvent(EventType.DisableStart);
            });
    }
}
