using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Lies over the table when a game has ended, on the device or on a server: a cup, or tea for two; why; and one large button into the next game.
/// What features have to say stands below that, as large as it matters. Nothing has to be done here, and nothing opens by itself.
/// </summary>
public sealed partial class GameEndScreen : BaseComponent, IGameEndScreen, IClickable
{
    private GameConfiguration gameConfiguration = null!;
    private GameData gameData = null!;
    private GameEnd gameEnd = null!;
    private PlayerData selfPlayer = null!, opponentPlayer = null!;
    private bool selfWon, initialized, hasClipPaid;

    private static GameManager Manager => GameManager.I;
    private static UserData? User => UserManager.I.userData;

    /// <summary>Two people at one machine have no loser before the screen.</summary>
    private bool IsShared => gameConfiguration is { isRemoteGame: false, againstAI: false };

    private bool IsWatched => gameConfiguration is { isSpectator: true };

    /// <summary>A game of the user's own on a server.</summary>
    private bool IsOwn => gameConfiguration is { isRemoteGame: true, isSpectator: false };

    /// <summary>The user has won, or has watched a player win.</summary>
    private bool IsFestive => selfWon || IsShared || IsWatched;

    private GameOutcome Outcome => new(gameEnd, gameConfiguration, selfWon);

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.BackBtnOnGameEnd] = _ => GoBack();
        eventsToListen[EventType.OnChallengeFriend] = _ => SendRematchMessage(false);
        eventsToListen[EventType.PrivateChallengeAccepted] = _ =>
        {
            controls.TakesInput = false;
            // The friend's room may not answer at once, and the next game would take its place.
            CancelAutoNextMatch();
        };
        eventsToListen[EventType.ConsumableUpdated] = _ => ShowPurse();
        eventsToListen[EventType.AdReward] = data =>
        {
            data.GetValue(out AdRewardAck ack);
            if (ack is not { errorCode: 0, rewardType: (int)AdRewardType.LowBalance })
                return;
            hasClipPaid = true;
            CancelAutoNextMatch(); // and names the game that it has paid for
        };
        eventsToListen[EventType.LocaleChange] = _ => Arrange();
    }

    public void Initialize(GameEnd result, Action<float>? showBracket = null)
    {
        if (initialized || Manager is not { gameData: { } game, gameConfiguration: { } config })
            return;
        if (game.GetSelfPlayer() is not { } self || game.GetOpponentPlayer() is not { } opponent)
            return;
        initialized = true;
        // It may still be on its way out, when the server tells of the same end again.
        motion?.Kill();
        (gameConfiguration, gameData, gameEnd, selfPlayer, opponentPlayer) = (config, game, result, self, opponent);
        (selfWon, hasClipPaid) = (self.rank == 1, false);
        ModalManager.I.CloseAllModals(excludeStubborn: true);
        // What else there is to tell comes after the result.
        WaitlistManager.I.tempPause = true;
        room.Surface = IsFestive ? NightRoom.Festive : NightRoom.Plain;
        burst.Active = confetti.Active = IsFestive;
        ShowPlayers();
        ShowResult();
        After(AppearsAfter, () =>
        {
            // By now the messages are here that follow the result, such as the new rank in the league.
            GatherNews();
            ChooseButtons(isTournament: showBracket != null);
            Arrange();
            Present(showBracket);
        }, nameof(Present));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        arrival?.Kill(complete: true);
        motion?.Kill();
        message.Active = rematchButton.Waits = false;
        WaitlistManager.Instance?.tempPause = false;
        if (Stage.IsQuitting && initialized)
            SendRematchMessage(false);
    }

    private void ShowPlayers()
    {
        var scores = gameEnd.winScores ?? [0, 0];
        centrepiece.Show(IsFestive, scores[selfPlayer.index], scores[opponentPlayer.index]);
        selfProfile.Show(selfPlayer, selfWon, isNamed: !IsOwn, gameConfiguration.isRemoteGame, FiguresOf(selfPlayer), []);
        opponentProfile.Show(opponentPlayer, !selfWon, isNamed: true, gameConfiguration.isRemoteGame, FiguresOf(opponentPlayer),
            gameConfiguration.isRemoteGame && Kind.GetOpponent(gameConfiguration) == null ? TableFeatures.MakeOpponentMarks(Stage, opponentPlayer) : []);

        List<EndFigure> FiguresOf(PlayerData player) => IsOwn ? GameEnding.GatherFigures(Stage, Outcome, player) : [];
    }

    private void GatherNews()
    {
        cards.Children.Clear();
        cardOf.Clear();
        shelf.Clear();
        news = IsOwn ? GameEnding.GatherNews(Stage, Outcome) : [];
    }
}
