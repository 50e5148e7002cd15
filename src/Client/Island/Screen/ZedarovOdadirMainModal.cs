using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Island;

/// <summary>The island's screen. It is made anew for every visit, so that nothing of the last one can be left in it.</summary>
public sealed class ZedarovOdadirMainModal : BaseModal
{
    private const float MusicVolume = .8f;

    private static readonly NightRoom room = NightRoom.Plain with { Ceiling = new(0xFF11456F) };

    private ZedarovOdadirUIContext context = null!;
    private ZedarovOdadirMainStateMachine machine = null!;

    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = new Node { Inset = 0, Surface = room, CatchesPointer = true, Children = { (context = new ZedarovOdadirUIContext(CloseModal)) } });
        machine = new ZedarovOdadirMainStateMachine(this, context);
        context.ChestLayout.OnChestClicked += id => context.Tell(new(Chest: id));
        context.AmmoUi.Clicked += () => context.Tell(new(IsOnHammers: true));
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // Whatever the server tells, and whenever a time is over, the screen looks anew at how things stand.
        foreach (var change in new[]
        {
            EventType.ZedarovOdadirChestClaimResponse, EventType.ZedarovOdadirBombReviveResponse, EventType.ZedarovOdadirBombLostResponse, EventType.ZedarovOdadirDataRefreshedResponse,
            EventType.ZedarovOdadirLevelDataUpdatedForWidgets, EventType.ZedarovOdadirActiveTimerEnd, EventType.ZedarovOdadirGracePeriodActiveTimerEnd,
        })
            eventsToListen[change] = _ => context.Tell(default);
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        if (ZedarovOdadirManager.Own is not { } island || island.GetEventStatus() is EventStatus.Invalid or EventStatus.EventOver)
        {
            CloseModal();
            return;
        }
        // A player who has found it himself needs no announcement.
        if (!IslandMemory.EventIntroSeenFor(island.EventId))
            IslandMemory.SetEventIntroSeenFor(island.EventId);
        if (island.LevelIntroSeen)
            context.SetupStaticOpenState();
        else
            context.LevelSwitchSetup();
    }

    public override void ShowDone()
    {
        base.ShowDone();
        AudioManager.I.PlayMusic(IslandSounds.Music, MusicVolume, fadeIn: true);
        machine.Run();
    }

    /// <summary>There is no more to do here, and another page says why.</summary>
    internal void CloseFor(ZedarovOdadirUIStateType state)
    {
        CloseModal();
        if (state is not (ZedarovOdadirUIStateType.EventOver or ZedarovOdadirUIStateType.EventComplete))
            return;
        var (type, id) = (state == ZedarovOdadirUIStateType.EventOver ? ZedarovOdadirMetaType.EventOver : ZedarovOdadirMetaType.EventComplete, ZedarovOdadirManager.Own!.EventId);
        // The great treasure has just been celebrated.
        if (type == ZedarovOdadirMetaType.EventOver || !IslandMemory.EventCompleteModalShown(id))
            ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMetaModal, new ZedarovOdadirMetaModalData { LaunchSource = ZedarovOdadirUIContext.LaunchSource, LaunchType = ModalLaunchType.SystemLaunch, ShouldLogServerEvents = true, MetaType = type, EventId = id });
    }

    public override void HideDone()
    {
        base.HideDone();
        ModalManager.I.DestroyCachedModal(ModalNames.ZedarovOdadirMainModal);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // A game has music of its own.
        if (GameHelper.IsActiveScene(SceneNames.Home) && GameManager.I.gameConfiguration == null)
            AudioManager.Instance?.PlayLobbyBGM();
    }
}
