/*
 * Lets a player start a game on one device. An opener wraps the mode and the sign-in flag as modal
 * data; Initialize reads the flag and begins with one player. SetOfflinePlayers keeps the number
 * and shows it, and TakeChoice turns that number and the name fields into the game's
 * configuration.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

/// <param name="gameMode">The mode that the screen was opened for.</param>
/// <param name="isLogin">Opened before a player has signed in.</param>
public sealed class BetScreenOfflineModalData(GameMode gameMode, bool isLogin) : ModalData
{
    public GameMode gameMode { get; } = gameMode;
    public bool isLogin { get; } = isLogin;
}

/// <summary>Starts a game on this device: against the computer, or between two people.</summary>
public sealed partial class BetScreenOfflineModal : BaseStartModal
{
    private int players;
    private bool isLogin;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        isLogin = data is BetScreenOfflineModalData { isLogin: true };
        // Null or any other kind of data fails the pattern above and counts as signed in, so the
        // store shows.
        store.Active = !isLogin;
        SetOfflinePlayers(1);
    }

    /// <summary>How many people play: alone, it is against the computer.</summary>
    public void SetOfflinePlayers(int count)
    {
        players = count;
        ShowPlayers(count);
    }

    protected override GameConfiguration? TakeChoice()
    {
        // Just 1 brings in the computer; any other count makes the second name a person's.
        var againstAI = players == 1;
        if (isLogin)
            FirebaseManager.LogEvent("offline_gameStart_viaLogin");
        return new()
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            againstAI = againstAI,
            playerNames = [NameOf(player1Name, "PLAYER_1"), againstAI ? LocaleManager.I.GetLocaleString("COMPUTER") : NameOf(player2Name, "PLAYER_2")],
        };
    }

    /// <summary>
    /// A null or blank field falls back to the text of the given key; otherwise outer spaces go, so
    /// " Ana " becomes "Ana".
    /// </summary>
    private static string NameOf(TextField field, string otherwise) =>
        string.IsNullOrWhiteSpace(field.Text) ? LocaleManager.I.GetLocaleString(otherwise) : field.Text.Trim();
}

public static class LobbyOpeners
{
    public static void OpenBetScreenModal(this ModalManager modals, GameMode mode, IReadOnlyDictionary<string, List<string>>? extraData = null, string fbid = "", string buddyID = "") =>
        modals.OpenModal(ModalNames.BetScreen, new BaseStartModalData(mode, extraData, fbid, buddyID));

    public static void OpenBetScreenOfflineModal(this ModalManager modals, GameMode mode, bool isLogin) =>
        modals.OpenModal(ModalNames.BetScreenOffline, new BetScreenOfflineModalData(mode, isLogin));
}
