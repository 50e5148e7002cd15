/*
 * Switches the arena pages between the classic game and Hypergammon. The InitHyperMode and
 * InitClassicMode events lead to Change, which stores the mode, announces it with OnModeChange and
 * starts the flip. The new stakes are read through currentMode only half way through the flip,
 * when the cards have no width, so the mode has to be set before that.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

public enum ArenaMode
{
    Classic = 0,
    Hyper = 1,
}

// The same arenas lead to the classic game and to the short one.
public sealed partial class ArenaView
{
    private const float FlipSeconds = .3f, FlipAudioDelay = .2f;

    /// <summary>
    /// Starts as Classic, the zero value. OnCreate may set Hyper without raising OnModeChange, so
    /// whoever needs the first mode must read it here.
    /// </summary>
    public ArenaMode currentMode { get; private set; }

    public RoomType GetCurrentRoomType() => currentMode == ArenaMode.Hyper ? RoomType.Hypergammon : RoomType.Classic;

    public BetConfig GetBetConfigForCurrentMode() =>
        ConfigManager.I.GetBetConfig(GameMode.Public, GetCurrentRoomType(), MatchType.None, SuiteType.Regular);

    /// <summary>
    /// Asks for the Hypergammon table by name, because the level matters while the classic game is
    /// still the current one.
    /// </summary>
    public static int HyperUnlockLevel => ConfigManager.I.GetBetConfig(GameMode.Public, RoomType.Hypergammon, MatchType.None, SuiteType.Regular).configUnlockLevel;

    private void InitHyperMode()
    {
        if (currentMode == ArenaMode.Hyper)
            return;
        if (UserManager.I.GetCurrentLevel() < HyperUnlockLevel)
        {
            TellOfLevel(HyperUnlockLevel, "HYPERGAMMON");
            return;
        }
        Change(ArenaMode.Hyper, "Hyper_click");
    }

    private void InitClassicMode()
    {
        if (currentMode != ArenaMode.Classic)
            Change(ArenaMode.Classic, "Classic_click");
    }

    internal static void TellOfLevel(int level, string what)
    {
        var texts = LocaleManager.I;
        var notice = texts.GetLocaleString("REACH_TO_UNLOCK", ("LVL", level), ("XYZ", texts.GetLocaleString(what)));
        ModalManager.I.OpenFloatMessage(notice);
    }

    private void Change(ArenaMode mode, string analyticsEvent)
    {
        currentMode = mode;
        EventManager.I.TriggerEventNew(EventType.OnModeChange, mode);
        Flip();
        After(FlipAudioDelay, static () => AudioManager.I.PlayEffect(AudioClipNames.arenaCardFlip));
        FirebaseManager.LogEvent(analyticsEvent);
    }

    /// <summary>The cards turn over, and are the other game's stakes on their way back.</summary>
    private void Flip()
    {
        // A second switch in mid-flip drops the first, perhaps before its stakes were swapped.
        // That does no harm: the new flip reads the latest mode at its own middle.
        Stage.Tweens.KillAll(this);
        new Sequence()
            .Append(Tween.Value(1, 0, FlipSeconds / 2, Turn).With(Eases.InQuad))
            .Call(() =>
            {
                // ShowStakes may replace the arenas, so the centred one is marked only afterwards.
                ShowStakes();
                SetArena(scrollSnap.currentIndex);
            })
            .Append(Tween.Value(0, 1, FlipSeconds / 2, Turn).With(Eases.OutQuad))
            .For(this);

        void Turn(float width)
        {
            // The cards are looked up at each step, since those of the second half may be new
            // ones.
            foreach (var card in arenas.SelectMany(static arena => arena.Cards))
                card.Scale = new Vector2(width, 1);
        }
    }
}
