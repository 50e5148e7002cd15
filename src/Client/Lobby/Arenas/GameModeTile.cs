/*
 * Shows a lobby tile that switches the arenas between the two games, is locked below the unlock
 * level, and introduces the short game. A click only raises an event: ArenaView decides, and its
 * OnModeChange comes back here to mark the card. BeginTutorial is static and has no tile to point
 * at, so it raises HypergammonFTUE, which a listening tile answers with the guide.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Lobby;

/// <summary>Turns the arenas over from the classic game to the short one, and back.</summary>
public sealed class GameModeTile : BaseComponent
{
    /// <summary>
    /// The card's own sound is off because the click handler plays one.
    /// </summary>
    private readonly WayTile card = new("Hypergammon", "HYPERGAMMON", new Sprite("checkers/three") { Size = new Vector2(112, 66) }) { Inset = 0, Sound = null };

    protected override void Build()
    {
        Name = "Hypergammon";
        Grow = 1;
        Children.Add(card);
        card.Clicked += () =>
        {
            AudioManager.I.PlayEffect(AudioClipNames.hyperModeClick);
            // The same key that ShowHyperFTUE gives to the guide.
            EventManager.I.TriggerEvent(EventType.UntriggerFTUE, Prefs.HypergammonTutorial);
            // Chosen isn't changed here, so a switch that ArenaView refuses leaves the tile as it
            // was.
            EventManager.I.TriggerEvent(card.Chosen ? EventType.InitClassicMode : EventType.InitHyperMode);
        };
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnModeChange] = data =>
        {
            data.GetValue(out ArenaMode mode);
            card.Chosen = mode == ArenaMode.Hyper;
        };
        eventsToListen[EventType.OnCustomUpdateMessageResponse] = _ => ShowLock();
        eventsToListen[EventType.HypergammonFTUE] = _ => ShowHyperFTUE();
    }

    protected override void OnStart()
    {
        base.OnStart();
        // ArenaView may have started in Hyper without an event, so the tile asks for the mode once
        // itself.
        card.Chosen = FindParent<HomePage>()?.Find<ArenaView>() is { currentMode: ArenaMode.Hyper };
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowLock();
    }

    /// <summary>
    /// With an unlock level of 5, a player on level 4 sees a lock for 5; from level 5 on, null
    /// takes it off.
    /// </summary>
    private void ShowLock() => card.OpensAtLevel = UserManager.I.GetCurrentLevel() < ArenaView.HyperUnlockLevel ? ArenaView.HyperUnlockLevel : null;

    /// <summary>Introduces the short game to a player who may play it and never has.</summary>
    internal static bool BeginTutorial()
    {
        if (!FeatureManager.I.HasPlace(FeatureType.Hypergammon))
            return false;
        var isOpen = UserManager.I.GetCurrentLevel() >= ArenaView.HyperUnlockLevel;
        if (isOpen && GamePrefs.GetBool(Prefs.HypergammonTutorial))
            return false;
        // Also true while there is no user data, as the pattern then fails to match. The
        // preference isn't written here; its key goes along with the guide.
        if (isOpen && UserManager.I.userData is not { gameStat.hypergammonGamesPlayed: > 0 })
        {
            EventManager.I.TriggerEvent(EventType.HypergammonFTUE);
            return true;
        }
        // Two cases get here. A player who has already played is stored as true and not asked
        // again; one below the level is stored as false, so the introduction still awaits him.
        GamePrefs.SetBool(Prefs.HypergammonTutorial, isOpen);
        GamePrefs.Flush();
        return false;
    }

    private void ShowHyperFTUE() => EventManager.I.TriggerEvent(EventType.TriggerFTUE, new EventDataFTUE(this, "HYPERGAMMON_FTUE")
    {
        prefKey = Prefs.HypergammonTutorial,
        stubborn = true,
        tutorialType = TutorialType.HypergammonFTUE,
    });
}
