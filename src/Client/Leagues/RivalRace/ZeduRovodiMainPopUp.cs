using System.Collections;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Leagues;

internal enum ZeduRovodiMainPopUpState
{
    None,
    ChooseTeam,
    Matching,
    Playing,
    RewardUnclaimed,
    RaceWon,
    RaceLost,
}

/// <summary>The race against a rival from the choice of a side to the prize. What is on its way can be waited for, and whatever fails leaves a way out.</summary>
public sealed partial class ZeduRovodiMainPopUp : BaseModal
{
    private const string RivalComes = "the rival comes";
    private const float MatchSeconds = 4, WonSeconds = 5, MusicVolume = .4f, FadeSeconds = 1;

    private IReadOnlyList<GameRewardsInfo> won = [];
    private bool isAsking; // for a rival

    internal ZeduRovodiMainPopUpState State { get; private set; }

    private static ZeduRovodiManager Race => ZeduRovodiManager.Own!;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.RRDataUpdated] = _ => onRRDataUpdated();
        eventsToListen[EventType.RRClaimRewardResp] = data => ShowResult(((EventData<ZeduRovodiClaimRewardResp>)data!).value);
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        State = ZeduRovodiMainPopUpState.None;
        UpdateState();
        if (ModalManager.I.IsModalOpen(this))
            AudioManager.I.PlayMusic(AudioClipNames.rrBgm1, MusicVolume, fadeIn: true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        CancelAllCalls();
        StopRoutine(nameof(LeadOn));
        AudioManager.Instance?.StopMusic(MusicVolume, fadeOut: true, fadeOutDuration: FadeSeconds);
        AudioManager.Instance?.PlayLobbyBGM();
    }

    /// <summary>What is under way is not disturbed, unless the server knows better: a race that has begun shows itself, however its news got here.</summary>
    private void onRRDataUpdated()
    {
        var status = Race.GetRRCurrentStatus();
        if (State == ZeduRovodiMainPopUpState.Matching)
        {
            if (status != ZeduRovodiStatus.Active)
                BringRivalSoon();
            else if (!isAsking)
                AskForRival();
        }
        else if (State is ZeduRovodiMainPopUpState.ChooseTeam or ZeduRovodiMainPopUpState.Playing
            || State == ZeduRovodiMainPopUpState.RewardUnclaimed && status == ZeduRovodiStatus.Playing)
            UpdateState();
    }

    private void BringRivalSoon()
    {
        if (!IsCallPlanned(RivalComes))
            After(MatchSeconds, onMatchFound, RivalComes);
    }

    private void UpdateState()
    {
        switch (Race.GetRRCurrentStatus())
        {
            case ZeduRovodiStatus.Active:
                // News of the event leave the choice alone.
                if (State != ZeduRovodiMainPopUpState.ChooseTeam)
                    Show(ZeduRovodiMainPopUpState.ChooseTeam);
                break;
            case ZeduRovodiStatus.Playing:
                Show(ZeduRovodiMainPopUpState.Playing);
                break;
            case ZeduRovodiStatus.RewardUnclaimed:
                Claim();
                break;
            default:
                stubborn = false;
                CloseModal();
                break;
        }
    }

    private void onDoneClick()
    {
        Race.LogRaceStartButtonClickEvent("Pop-Up");
        Show(ZeduRovodiMainPopUpState.Matching);
        AskForRival();
    }

    private void AskForRival()
    {
        isAsking = true;
        Race.StartRace(vuriRivalCharacterHandler.selectedCharacterType, this, OnNoRival);
    }

    /// <summary>Without a line the player may go, or wait: as soon as there is one, the server tells of a race that it has begun, or is asked again.</summary>
    private void OnNoRival()
    {
        isAsking = false;
        if (State != ZeduRovodiMainPopUpState.Matching)
            return;
        if (Network.IsConnected)
        {
            ModalManager.I.OpenFloatMessage("SOMETHING_WENT_WRONG");
            BeginAnew();
        }
        else
            stubborn = closeButton.LooksOff = false;
    }

    private void onMatchFound()
    {
        if (State != ZeduRovodiMainPopUpState.Matching)
            return;
        // It may be over already.
        BeginAnew();
        if (State == ZeduRovodiMainPopUpState.Playing)
            vuriRivalCharacterHandler.BringRival();
    }

    private void Claim()
    {
        Show(ZeduRovodiMainPopUpState.RewardUnclaimed);
        Race.ClaimResult(() =>
        {
            if (IsAlive && State == ZeduRovodiMainPopUpState.RewardUnclaimed)
                OfferToAskAgain();
        });
    }

    private void ShowResult(ZeduRovodiClaimRewardResp result)
    {
        won = result.Rewards ?? [];
        Show(result.HasWon ? ZeduRovodiMainPopUpState.RaceWon : ZeduRovodiMainPopUpState.RaceLost);
        if (result.HasWon)
            StartRoutine(LeadOn(), nameof(LeadOn));
    }

    /// <summary>Other rewards may lie over his victory, and he has yet to see it.</summary>
    private IEnumerator LeadOn()
    {
        yield return Wait.Until(() => ModalManager.I.IsTopModal(this));
        yield return Wait.Seconds(WonSeconds);
        ShowRewards();
    }

    /// <summary>He has them already.</summary>
    private void ShowRewards()
    {
        if (State != ZeduRovodiMainPopUpState.RaceWon)
            return;
        State = ZeduRovodiMainPopUpState.None;
        stubborn = false;
        CloseModal();
        ModalManager.I.OpenRewardsClaimModal(new(won) { eventHeader = "lobby/rival" });
    }

    private void BeginAnew()
    {
        State = ZeduRovodiMainPopUpState.None;
        UpdateState();
    }

    /// <summary>The stakes stand on the home page.</summary>
    private void OnLetsGoClick()
    {
        CloseModal();
        EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.HomePage);
    }

    public override void CloseModal()
    {
        if (!stubborn)
            base.CloseModal();
    }
}
