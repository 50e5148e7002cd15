using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Lobby;

/// <summary>Turns the arenas over from the classic game to the short one, and back.</summary>
public sealed class GameModeTile : BaseComponent
{
    private readonly ItemCard card = new() { Inset = 0, Title = "HYPERGAMMON", Picture = new Sprite("checkers/three") { Size = new Vector2(110, 70) } };

    protected override void Build()
    {
        Name = "Hypergammon";
        Grow = 1;
        Children.Add(card);
        card.Clicked += () =>
        {
            AudioManager.I.PlayEffect(AudioClipNames.hyperModeClick);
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
    }

    protected override void OnStart()
    {
        base.OnStart();
        card.Chosen = FindParent<HomePage>()?.Find<ArenaView>() is { currentMode: ArenaMode.Hyper };
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        card.Locked = UserManager.I.GetCurrentLevel() < ArenaView.HyperUnlockLevel;
    }
}
