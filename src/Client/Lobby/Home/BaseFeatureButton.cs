using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Lobby;

/// <summary>A feature's thing as the player meets it, on the shelf or in the cabinet: it keeps itself up to date, opens the feature, and can introduce it.</summary>
public sealed class BaseFeatureButton : BaseComponent
{
    private readonly ShelfThing face = new();
    private readonly LobbyThing thing;
    private readonly bool isInCabinet;
    private ThingState? state;
    private int notifCount;

    public BaseFeatureButton(string name, LobbyThing thing, bool isInCabinet = false)
    {
        (Name, this.thing, this.isInCabinet) = (name, thing, isInCabinet);
        Size = new Vector2(ShelfThing.PlaceWidth, ShelfThing.PlaceHeight);
        Children.Add(face);
        face.Clicked += OnFeatureButtonClick;
        face.TimeUp = UpdateFeatureState;
        face.Words = Describe;
    }

    internal ShelfThing Face => face;

    /// <summary>The player has opened it.</summary>
    internal event Action? Opened;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        foreach (var change in thing.Changes)
            eventsToListen[change] = _ => UpdateFeatureState();
        eventsToListen[EventType.SyncNotifJump] = _ => StartNotifJump();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        FeatureManager.I.Changed += UpdateFeatureState;
        UpdateFeatureState();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        FeatureManager.Instance?.Changed -= UpdateFeatureState;
    }

    /// <summary>Shows how the feature stands now. One that has ended stays where it is, and says so when it is asked.</summary>
    public void UpdateFeatureState()
    {
        ShowState();
        UpdateNotifCounts(state?.Waits ?? 0);
    }

    /// <summary>All but the badge, which also tells others of itself.</summary>
    internal void ShowState()
    {
        state = ThingState.Of(Name!, thing);
        face.Title = Title;
        face.Picture = thing.Picture?.Invoke() ?? FeatureManager.I.GetFeatureRefs(thing.Feature)?.FeatureSprite;
        face.OpensAtLevel = state?.OpensAtLevel;
        face.IsOver = state is null or { Rests: true };
        if (isInCabinet)
            face.TimeBelow = thing.Row >= CabinetRow.Events ? state?.EndsIn ?? 0 : 0;
        else
            face.TimeLeft = state is { EndsSoon: true, Waits: 0 } ? state.EndsIn : 0;
    }

    /// <summary>Lifts the thing out of the lobby as soon as the screen is free.</summary>
    public void ShowFTUE()
    {
        if (thing.Introduction is { } introduction)
            EventManager.I.TriggerEvent(EventType.TriggerFTUE, new EventDataFTUE(this, introduction.Sentence)
            {
                prefKey = introduction.Key,
                stubborn = introduction.IsStubborn,
                tutorialType = introduction.Type,
                priority = introduction.Priority,
            });
    }

    private string Title => thing.Title ?? FeatureManager.I.GetFeatureTitle(thing.Feature);

    private void OnFeatureButtonClick()
    {
        EventManager.I.TriggerEvent(EventType.UntriggerFTUE, thing.Introduction?.Key ?? "");
        if (state?.OpensAtLevel != null)
            ModalManager.I.OpenFloatMessage(FeatureManager.I.GetUnlockMessageForFeature(thing.Feature));
        else if (state == null || state.Rests && thing.Open == null && !FeatureManager.I.OpensAtRest(thing.Feature))
            ModalManager.I.OpenFloatMessage(state is { RestsFor: > 0 } ? "EVENT_IS_INACTIVE" : "EVENT_IS_OVER");
        else if (!thing.NeedsServer || !ModalManager.I.CanShowNetworkError(checkRouter: true))
        {
            RememberLook();
            thing.Introduction?.Spare();
            Opened?.Invoke();
            if (thing.Open != null)
                thing.Open();
            else
                FeatureManager.I.OpenEvent(thing.Feature);
        }
    }

    /// <summary>What the board doesn't say already.</summary>
    private string Describe()
    {
        if (state?.OpensAtLevel != null)
            return FeatureManager.I.GetUnlockMessageForFeature(thing.Feature);
        var time = state switch
        {
            { RestsFor: > 0 and var rest } => $"{LocaleManager.I.GetLocaleString("NEXT_IN")} {Write(rest)}",
            { EndsIn: > 0 and var left } when face.TimeLeft == 0 && !isInCabinet => Write(left),
            _ => "",
        };
        var details = new[] { state?.Detail ?? "", time }.Where(static text => text != "").ToArray();
        return details.Length > 0 || face.TimeLeft > 0 ? string.Join(" · ", details.Prepend(LocaleManager.I.GetLocaleString(Title))) : "";

        static string Write(double seconds) => ClockTime.FormatTime((int)Math.Min(seconds, int.MaxValue), 2, shortForm: true).Trim();
    }

    /// <summary>How many things wait for the player. All badges of the lobby begin to hop together.</summary>
    private void UpdateNotifCounts(int count)
    {
        if (count == notifCount)
            return;
        face.Count = notifCount = count;
        EventManager.I.TriggerEvent(EventType.SyncNotifJump);
    }

    /// <summary>A badge hops when it shows more than the player has seen, or when he has not looked today.</summary>
    private void StartNotifJump()
    {
        if (thing.Modal is { } modal && ModalManager.I.IsModalOpenByName(modal))
        {
            GamePrefs.SetInt(Key(Prefs.LastFeatureNotifCount), notifCount);
            GamePrefs.Flush();
        }
        else if (notifCount > 0)
            face.Hops = GamePrefs.GetInt(Key(Prefs.LastFeatureNotifCount)) < notifCount || GamePrefs.GetInt(Key(Prefs.LastFeatureInteract)) != ClockTime.LocalNow.Day;
    }

    private void RememberLook()
    {
        face.Hops = false;
        GamePrefs.SetInt(Key(Prefs.LastFeatureNotifCount), notifCount);
        if (notifCount > 0)
            GamePrefs.SetInt(Key(Prefs.LastFeatureInteract), ClockTime.LocalNow.Day);
        GamePrefs.Flush();
    }

    private string Key(string name) => name + (thing.Feature == FeatureType.None ? Name : ((int)thing.Feature).ToString(CultureInfo.InvariantCulture));
}
