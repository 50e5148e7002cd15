using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

// From the start of a turn to the result of its roll.
public sealed partial class PlayerHandler
{
    /// <summary>After this time the result of a roll counts, whatever is still on its way.</summary>
    private const float rollDuration = .7f;

    private const float RevealDelay = .1f, TossDelay = .5f, AutoRollDelay = .5f, doubleRollParticleAnimationDuration = .5f;

    /// <summary>The wait for the result of the last roll.</summary>
    private Sequence? rollAnimation;

    /// <summary>The board that the player sits at. The dice lie on it.</summary>
    internal GameBoard? Board
    {
        get;
        set
        {
            field = value;
            value?.DiceLayer.Children.Add(MakeDiceField());
        }
    }

    public Node RollButton => rollButton;

    public bool IsRollAnimationRunning() => rollAnimation is { IsPlaying: true };

    /// <summary>Testers may choose what they roll, except for the toss, which is the first roll too.</summary>
    private static bool ChoosesDice => DebugSwitches.IsOn(DebugPrefs.CustomDices) && Manager.gameState == GameState.Active
        && Game is { isFirstRoll: false } && Config is { isSpectator: false, isTutorial: false };

    /// <summary>Where two people share the machine, or only look on, the near one counts.</summary>
    private bool IsOwnTurn => Game!.GetPlayers().Count(static player => player.playerType == PlayerType.Self) == 1 ? IsSelfPlayer : m_index == 0;

    public void ToggleRollButton(bool show)
    {
        FeatureLogger.Log(FeatureLogger.Feature.EasyRuzizezare, $"Toggling roll button: {show}");
        if (show)
            ToggleDices(false);
        rollButton.Interactable = show;
        rollButton.Active = show;
        Board?.ToggleDoubleButton(show);
    }

    /// <summary>While something explains it, the button can be seen but not pressed.</summary>
    public void DisableRollButtonButVisible()
    {
        rollButton.Interactable = false;
        rollButton.Active = true;
    }

    /// <param name="time">Seconds left. When there are none, the player draws on his reserve, and below zero he has done so already.</param>
    /// <param name="enableDice">The player rolls here, and has yet to do so.</param>
    public void StartTurn(float time, float totalTime, bool enableDice, bool firstRoll)
    {
        ShowTurn(true);
        UpdateGems();
        ToggleRollButton(enableDice);
        foreach (var die in dices)
            die.WhiteOut();
        if (totalTime > 0 && Config is not { isTutorial: true })
        {
            turnTimer.StartTimer(time, totalTime);
            DrawOnReserve(time);
        }
        if (enableDice)
        {
            ModalManager.I.CloseTurnMessage();
            EventManager.I.TriggerEvent(EventType.TriggerGuide);
        }
        Game!.isFirstRoll = firstRoll;
        var playsToss = firstRoll && Manager.Kind.BeginsWithToss;
        if (Game.GetPlayer(m_index) is { playerType: PlayerType.Bot })
            StartBotTurn(playsToss);
        else if (playsToss)
            StartWithToss();
        else if (IsSelfPlayer)
            RollSoon();
        Board?.UpdateDoublingDice(hide: firstRoll);
        AudioManager.I.PlayEffect(IsOwnTurn ? AudioClipNames.myTurn : AudioClipNames.oppTurn);
    }

    public void EndTurn()
    {
        ShowTurn(false);
        UpdateGems();
        ToggleRollButton(false);
        diceAnimator.Stop();
        PauseTimer();
        foreach (var die in dices)
            die.TakeAway();
    }

    /// <summary>The server is about to tell how the game stands, and what has come of the roll.</summary>
    public void ForgetRoll() => rollAnimation?.Kill();

    /// <summary>One die, to see who begins.</summary>
    public void RollToss(int num)
    {
        dices[1].SetVisible(false);
        if (Config is { isRemoteGame: true })
        {
            RollDice([num], useTestNums: false);
            UpdatePlayerInfo();
            return;
        }
        Manager.Later(TossDelay, () => RollButtonClicked(useTestNums: false));
    }

    /// <summary>Starts a roll. Without values they are still on their way from the server.</summary>
    public void RollDice(List<int>? diceResult, bool useTestNums)
    {
        FeatureLogger.Log(FeatureLogger.Feature.GameLoop, "PlayerHandler - RollDice");
        ModalManager.I.CloseTurnMessage();
        ToggleRollButton(false);
        HideAllDices();
        EndChoiceOfDice();
        flyingDice.Active = false;
        if (Game is not { } game)
            return;
        var showsToss = game.isFirstRoll && Manager.Kind.BeginsWithToss && !game.IsUndoClickedInTurn && !useTestNums && Manager.gameState != GameState.Toss;
        if (showsToss)
            ShowRoll(diceResult);
        else
            Throw(diceResult);
        Board?.ToggleDoubleButton(false);
    }

    private void RollButtonClicked(bool useTestNums)
    {
        if (Config == null || GameBoard.TellIfCutOff())
            return;
        if (!useTestNums && ChoosesDice)
        {
            HideAllDices();
            ModalManager.I.OpenModal(ModalNames.TestDiceNumsModal);
            return;
        }
        ToggleRollButton(false);
        EventManager.I.TriggerEvent(EventType.UntriggerGuide);
        if (Manager.gameState is GameState.InActive or GameState.Matching || Game == null)
            return;
        RollDice(Manager.gameEngine!.DiceClicked(m_index, useTestNums), useTestNums);
        TurnReports.DiceRolled(Game.GetPlayer(m_index)!, Config);
    }

    /// <summary>Users who want it so are spared the button when there is nothing else to choose.</summary>
    public void RollSoon()
    {
        if (UserManager.I.userData is not { autoRoll: true } || Config is not { isRemoteGame: true } || GameBoard.CanDouble())
            return;
        Manager.Later(AutoRollDelay, () =>
        {
            if (rollButton is { Active: true, Interactable: true })
                RollButtonClicked(useTestNums: false);
        });
    }

    private void TestDiceClick(EventData? data)
    {
        if (IsActivePlayer)
            RollButtonClicked(useTestNums: true);
    }

    private void StartBotTurn(bool playsToss)
    {
        if (playsToss)
            GetOpponentsDice(() => Manager.gameAI?.RollDice(m_index));
        else
            Manager.gameAI!.RollDice(m_index);
    }

    private void StartWithToss()
    {
        Manager.SetReadQueue(false);
        var game = Game;
        GetOpponentsDice(() =>
        {
            if (!Manager.IsStillPlaying(game))
                return;
            Manager.SetReadQueue(true);
            if (IsSelfPlayer)
                RollButtonClicked(useTestNums: false);
        });
    }

    /// <summary>Both dice of the toss lie on the table already.</summary>
    private void ShowRoll(List<int>? values)
    {
        foreach (var (i, die) in dices.Index())
        {
            die.SetDice(values?.ElementAtOrDefault(i) ?? 0);
            die.SetVisible(values != null);
        }
        if (values != null)
            OnDiceResult();
        else
            ToggleRollButton(true);
    }

    private void Throw(List<int>? values)
    {
        AudioManager.I.PlayEffect(AudioClipNames.diceRoll);
        Tumble(values);
    }

    private void Tumble(List<int>? values)
    {
        var game = Game!;
        rollAnimation = new Sequence().Wait(rollDuration).Call(() =>
        {
            if (Game == game)
                TakeResult(values);
        });
        rollAnimation.For(this);
        startDiceRollAnimation();
        var shown = values ?? game.GetPlayer(m_index)?.rolledDices ?? [];
        for (var i = 0; i < dices.Length; i++)
            if (i == 0 || shown.Count != 1)
                dices[i].RollDice(shown.ElementAtOrDefault(i));
    }

    private void TakeResult(List<int>? values)
    {
        if (Config == null)
            return;
        // The server has not dealt yet. It will hear of the roll, however late, so there is nothing else to choose.
        if (values == null && Game!.GetPlayer(m_index) is { rolledDices.Count: 0 })
        {
            if (Manager.gameState == GameState.Active)
                Tumble(null);
            return;
        }
        // The toss of a server is decided by the board.
        if (values is not { Count: 1 } || !Config.isRemoteGame)
            OnDiceResult();
    }

    private void OnDiceResult()
    {
        switch (Manager.gameState)
        {
            case GameState.InActive:
                return;
            case GameState.Toss when Config is { isRemoteGame: false }:
                Board!.OnOnePlayerToss(this);
                return;
        }
        var isDouble = dices[0].HasValidEndNum() && dices[0].rollEndNum == dices[1].rollEndNum;
        if (isDouble)
            Manager.Later(RevealDelay, RevealDoubledDices);
        if (!isDouble || !Board!.Explain(TrackerType.OnbDoubleRolled, Complete))
            Complete();

        void Complete() => Manager.gameEngine!.RollComplete(m_index, TimeLeft);
    }

    private void RevealDoubledDices()
    {
        if (!IsActivePlayer)
        {
            HideAllDices();
            return;
        }
        AudioManager.I.PlayEffect(AudioClipNames.doublingDice);
        UpdateDicesByRolls();
        doubledDicesParticles.Play(doubleRollParticleAnimationDuration);
    }
}
