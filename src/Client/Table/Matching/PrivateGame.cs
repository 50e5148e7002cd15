using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>Games without a stake, in a room that only those find who know its code.</summary>
public static class PrivateGame
{
    /// <summary>The list of friends brings its own dialog along.</summary>
    public static bool CanInvite => Stage.Current.Catalog.Find<ModalSource>(ModalNames.AllFriendsModal) != null && FeatureManager.I.IsNonFeatureComponentVisible("SocialTab");

    public static void OnClickPrivateMode()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        FirebaseManager.LogEvent("play_friends_click");
        var config = Configure();
        TestBoard.SetUpBefore(config, () => Start(config));
    }

    /// <summary>Opens a room of the user's own. With a friend's ids the friend is asked to come. It may follow a room that is gone, so it waits for no tester's
    /// board.</summary>
    public static void StartPrivateGame(string challengedFbID = "", string challengedGameCode = "")
    {
        var config = Configure();
        (config.challengedFbID, config.challengedGameCode) = (challengedFbID, challengedGameCode);
        Start(config);
    }

    /// <summary>Enters another player's room.</summary>
    public static void Join(string code, long stake = 0)
    {
        var config = Configure();
        (config.roomId, config.roomCost) = (code, stake);
        GameManager.I.Init(config);
    }

    private static void Start(GameConfiguration config)
    {
        var end = GameManager.I.gameEndScreen;
        if (GameManager.I.gameState == GameState.Over)
            GameManager.I.Reload();
        GameManager.I.Init(config);
        EventManager.I.TriggerEvent(EventType.DisableStart);
        end?.Hide();
    }

    private static GameConfiguration Configure() => new()
    {
        gameMode = GameMode.Private,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        isRemoteGame = true,
    };
}
