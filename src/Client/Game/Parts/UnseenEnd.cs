using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>
/// How a game has ended whose player has not seen it yet. It lies on the device until he has: he may close the program while the window is put away, or the lobby begins anew before he can
/// read there what he has missed.
/// </summary>
internal static class UnseenEnd
{
    /// <summary>By then it can be read who has won, and what it has cost.</summary>
    private const double TimeToSee = 1;

    private static string Key => Prefs.UnseenEnd + UserManager.I.userData?.gameCode;

    public static void Keep(GameEnd result, GameData game)
    {
        if (result.ranks != null && game.GetSelfPlayer() is { } self)
            Keep(result, self.index, game.GetOpponentPlayer()?.playerState ?? PlayerState.Active);
    }

    public static void Keep(GameEnd result, int seat, PlayerState opponent)
    {
        // Of a tournament's four players, and its finalists, always two sit at one table.
        var (text, loss) = result.TellAbsent(seat % 2, opponent);
        Keep(text, loss);
    }

    /// <param name="text">The key of what the lobby says.</param>
    public static void Keep(string text, long loss)
    {
        GameManager.I.CancelCalls(nameof(ForgetOnceSeen));
        GamePrefs.SetString(Key, LocaleManager.I.GetLocaleString(text, ("NMBR", NumberFormatter.ToSimpleK(loss))));
        GamePrefs.Flush();
    }

    /// <summary>The result shows. Behind a window that is put away all comes to rest before he can have seen it.</summary>
    public static void ForgetOnceSeen() => GameManager.I.After(TimeToSee, Forget, nameof(ForgetOnceSeen));

    /// <summary>Something else has taken the place of the result. If that was too soon, the lobby tells of it.</summary>
    public static void KeepUnlessSeen() => GameManager.I.CancelCalls(nameof(ForgetOnceSeen));

    private static void Forget()
    {
        GamePrefs.DeleteKey(Key);
        GamePrefs.Flush();
    }

    /// <summary>Tells it as soon as the player is in the lobby, and done with what he has opened there.</summary>
    public static void TellInLobby()
    {
        // Whoever has left the result that soon knows enough.
        if (GameManager.I.IsCallPlanned(nameof(ForgetOnceSeen)))
            Forget();
        if (GamePrefs.HasKey(Key))
            WaitlistManager.I.QueueInLobby(WaitlistType.GameEndScreen, Tell, Priority.HIGH);
    }

    private static void Tell()
    {
        if (GamePrefs.GetString(Key) is not { Length: > 0 } words)
            return;
        Forget();
        ModalManager.I.OpenNotice("GAME_ENDED_AWAY", words);
    }
}
