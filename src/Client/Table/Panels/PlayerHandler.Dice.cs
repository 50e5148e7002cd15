using System.Numerics;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// What the dice show.
public sealed partial class PlayerHandler
{
    private const float FlightSeconds = .5f, FlightHeight = 100;

    /// <summary>Until the words that tell who has won the toss have risen out of the way.</summary>
    private const float FlightDelay = .3f;

    private string? diceSet; // that the player has chosen

    public IReadOnlyList<Dice> Dices => dices;

    private bool IsActivePlayer => Game?.activeIndex == m_index;

    /// <summary>Dresses the panel in the colour of the player's checkers, and also the dice that all players own. Others keep their own.</summary>
    internal void WearColors()
    {
        checker.PictureName = SideColors.FindChecker(m_index);
        foreach (var die in dices)
        {
            die.UseOwnSet(m_index);
            if (diceSet is not (null or "" or "0"))
                die.SetDiceImages(diceSet);
        }
    }

    /// <summary>A player has thrown a double, and keeps it.</summary>
    private void OnDouble(EventData? data)
    {
        data.GetValue(out int seat);
        if (seat == m_index)
            sparks.Play(Game?.GetPlayer(m_index)?.diceID, dices[0]);
    }

    public void ToggleDices(bool show)
    {
        foreach (var die in dices)
        {
            die.SetVisible(show);
            die.DisableAllAnimations();
        }
        diceAnimator.Stop();
    }

    public void HideAllDices()
    {
        diceAnimator.Stop();
        foreach (var die in dices)
        {
            die.DisableAllAnimations();
            die.SetVisible(false);
            die.HideDoubleRings();
        }
    }

    /// <summary>A server has dealt the dice that the player asked for. If they lie still already, having waited in vain, they roll once more.</summary>
    public void TakeDealtDice(List<int> values)
    {
        if (IsRollAnimationRunning())
            SetDices(values);
        else
            RollDice(values, useTestNums: false);
    }

    /// <summary>Gives the dice their values. The faces follow when the dice lie still.</summary>
    public void SetDices(List<int> values)
    {
        for (var i = 0; i < dices.Length && i < values.Count; i++)
            dices[i].SetDice(values[i]);
    }

    /// <summary>Shows which dice of the turn are still to be played.</summary>
    public void UpdateDicesByRolls()
    {
        if (Game?.GetPlayer(m_index) is not { } player)
        {
            Debug.Log("UpdateDicesByRolls: playerData is null");
            return;
        }
        if (player.lastRolls is not [var first, var second, ..])
            return;
        var left = player.rolledDices;
        if (first == second)
        {
            // Four moves, two on each die; those of the first die are played first.
            dices[0].UpdateDiceUI(first, isDouble: true, Math.Max(left.Count - 2, 0));
            dices[1].UpdateDiceUI(second, isDouble: true, Math.Min(left.Count, 2));
            return;
        }
        dices[0].UpdateDiceUI(first, isDouble: false, left.Count(value => value == first));
        dices[1].UpdateDiceUI(second, isDouble: false, left.Count(value => value == second));
    }

    public void startDiceRollAnimation()
    {
        dices[0].EnableAllAnimations();
        if (Manager.gameState == GameState.Toss)
            dices[1].DisableAllAnimations();
        else
            dices[1].EnableAllAnimations();
        diceAnimator.Play();
    }

    private void ShowFirstDiceImage(EventData? data)
    {
        if (!IsActivePlayer && Manager.gameState != GameState.Toss)
            return;
        dices[0].DisableAllAnimations();
        dices[0].SetVisible(true);
    }

    private void ShowSecondDiceImage(EventData? data)
    {
        if (!IsActivePlayer && Manager.gameState != GameState.Toss)
            return;
        if (Manager.gameState != GameState.Toss)
        {
            dices[1].DisableAllAnimations();
            dices[1].SetVisible(true);
        }
        foreach (var die in dices)
            die.SetDiceState(DiceState.None);
        diceAnimator.Stop();
    }

    /// <summary>The dice of the toss make up the first roll: the other player's flies over.</summary>
    private void GetOpponentsDice(Action arrived)
    {
        FeatureLogger.Log(FeatureLogger.Feature.GameLoop, "GetOpponents dice");
        var opponent = Board!.GetPlayerHandler(1 - m_index)!;
        var toss = Game!.GetToss(1 - m_index);
        HideAllDices();
        dices[0].SetVisible(true);
        ToggleRollButton(false);
        opponent.HideAllDices();
        opponent.dices[0].SetBlankDice();

        var start = opponent.dices[0].LocalPosition;
        var end = dices[1].LocalPosition;
        var above = new Vector2((start.X + end.X) / 2, end.Y + FlightHeight);
        flyingDice.Active = true;
        Fly(0);
        Tween.Run(FlightSeconds, Fly).Delay(FlightDelay).With(Eases.Linear).For(this).OnDone(() =>
        {
            flyingDice.Active = false;
            dices[1].DisableAllAnimations();
            dices[1].SetDice(toss);
            dices[1].SetVisible(true);
            dices[1].WhiteOut();
            arrived();
        });

        void Fly(float t)
        {
            flyingDice.LocalPosition = Curves.Quadratic(start, above, end, t);
            // It turns over on the way and comes up as a die of this player.
            flyingDice.Picture = (t < .5f ? opponent : this).dices[0].m_diceNumSprites[toss];
            flyingDice.Scale = new Vector2(1, Math.Abs(MathF.Cos(t * MathF.PI))) * (1 + t * (1 - t));
            flyingDice.Rotation = -180 * t - float.Lerp(opponent.dices[0].RestAngle, dices[1].RestAngle, t);
        }
    }
}
