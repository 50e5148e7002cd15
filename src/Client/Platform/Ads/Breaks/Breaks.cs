using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Platform;

/// <summary>Adverts that come by themselves, for those who play for nothing: after a turn, after a game, after a while away.</summary>
internal sealed class Breaks : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<IAAManager>();
        // It hears what is bought, also by a player who is led back to his table and has not seen the lobby.
        catalog.AtStart("breaks", static () => _ = SessionResumeAdsHelper.I);
        catalog.Modal<AdBreakModal>(ModalNames.AdBreakModal);
        catalog.Modal<MidGamePreAdModal>(ModalNames.MidGamePreAdModal);
        catalog.StoreNote("no-ads", static () => new NoAdsNote());
        catalog.AdBreak(static (kind, goOn) =>
        {
            // The server knew when the game began; the player may have bought something since.
            if (UserManager.I.userData?.Part<IAAManager>().HasPaid == true)
                goOn();
            else if (kind == IaaAdType.EndGameAd)
                ShowAd(kind, goOn, goOn);
            else
                ModalManager.I.OpenModal(ModalNames.MidGamePreAdModal, new ModalData<Action>(() => ShowAd(kind, goOn, goOn, isWanted: HasGame)));
        });
        catalog.UserMessage<ExperienceSwitch>(UserPayloadURI.ExperienceSwitch, static news =>
        {
            if (news.experienceSwitch)
                WaitlistManager.I.QueueInLobby(WaitlistType.ExperienceSwitch, TellOfQuiet);
        });
    }

    /// <summary>The opponent may have given up meanwhile.</summary>
    private static bool HasGame() => GameManager.I.gameState != GameState.Over;

    /// <summary>The server counts how often an advert opens and ends.</summary>
    public static void ShowAd(IaaAdType kind, Action onClose, Action onSkip, AdPrize? prize = null, Func<bool>? isWanted = null, Action? claim = null)
    {
        var room = GameHelper.IsActiveScene(SceneNames.Game) ? GameManager.I.gameData?.roomId ?? "" : "";
        AdsManager.I.ShowInterstitialAd(() => Report(isEnded: false), () =>
        {
            Report(isEnded: true);
            onClose();
        }, onSkip, prize, isWanted, claim);

        void Report(bool isEnded) => PayloadSender.Send(UserPayloadURI.InterstitialAdsStat,
            new InterstitialAdsStatMessage { Payload = new() { statType = (int)kind, isEnded = isEnded, roomSummary = room } });
    }

    private static void TellOfQuiet() => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "EXPERIENCE_SWITCH",
        message = "EXPERIENCE_SWITCH_MSG",
        stubborn = true,
        greenBtnName = "GET_STARTED",
        greenBtnAction = static _ =>
        {
            ModalManager.I.CloseCommonModal();
            UserManager.I.Reload();
            Stage.Current.Scenes.Load(SceneNames.Loading);
        },
    });
}
