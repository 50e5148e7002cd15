/*
 * Leads one roll from the button to its last message. Roll checks and sends it, the Names.Rolled
 * event brings the answer to Play, and Play lines up dice, texts and points on a Sequence, at
 * whose end GoOn starts the next roll if the button is still on. shownPoints and shownTier are
 * what the player has seen so far and may trail the server's count. isRolling covers both the
 * request and the show.
 */
using System.Globalization;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Passes;

// One roll after the other, each as long as it takes to see what it brings.
public abstract partial class PassModal
{
    /// <summary>
    /// The first four are seconds from the throw, the last two are lengths. A roll without a
    /// combination frees the button at 2.8, one with a combination at 4.1.
    /// </summary>
    private const float AllRest = 2, Dims = 2.8f, NamesCombo = 3.3f, GoesOn = 4.1f, Verdict = .8f, ClimbSeconds = .8f;

    private bool isRolling;
    private Sequence? play;

    private void Roll()
    {
        if (isRolling || IsAtEnd)
            return;
        if (Pass.Data.Rolls < 1)
        {
            roll.Switch(false);
            OfferRolls();
            return;
        }
        if (!Stage.Machine.HasFocus)
        {
            // The player no longer looks: the rolls that are left are for later.
            roll.Switch(false);
            return;
        }
        // Whatever still plays from the last roll is dropped, and the display catches up with the
        // server's points before the next answer adds to them.
        play?.Kill();
        ShowAsItIs();
        isRolling = true;
        Pass.Roll(Multipliers[multiplierIndex], this, EndRoll);
    }

    /// <summary>
    /// Also runs when the dialog opens and closes, so no sequence or switched-on button carries
    /// over.
    /// </summary>
    private void EndRoll()
    {
        play?.Kill();
        play = null;
        isRolling = false;
        roll.Switch(false);
    }

    private void Play(IPassRollData answer)
    {
        isRolling = true;
        message.SetLocaleText("");
        table.Throw(answer.Faces!);
        AudioManager.I.PlayEffect(Names.RollSound);
        roll.ShowCount(answer.RollsLeft);
        GoToTier(shownTier, ScrollSeconds);
        var hasCombo = answer.Combo != DiceRollsCombo.None;
        play = new Sequence();
        play.For(this);
        play.CallAt(AllRest, () =>
        {
            Say(Write(answer.RollScore));
            Climb(answer.RollScore);
        });
        play.CallAt(Dims, table.Dim);
        if (hasCombo)
        {
            play.CallAt(Dims, () =>
            {
                table.Light(DiceCombos.GetDice(answer.Faces!), progress.Bar);
                AudioManager.I.PlayEffect(AudioClipNames.diceTrail);
            });
            play.CallAt(NamesCombo, () =>
            {
                Say($"{LocaleManager.I.GetLocaleString(GetComboMessage(answer.Combo))} {Write(answer.BonusScore)}");
                Climb(answer.BonusScore);
            });
        }
        var end = hasCombo ? GoesOn : Dims;
        if (Names.JudgesRolls && GetFinalMessage(answer.TotalScore) is { } verdict)
        {
            play.CallAt(end, () => Say(verdict));
            // With the button on, the verdict adds no wait. After a single tap it moves the end
            // from 4.1 to 4.9 when there is a combination.
            end += roll.IsOn ? 0 : Verdict;
        }
        play.CallAt(hasCombo ? GoesOn : Dims, GoOn);
        play.CallAt(end, () =>
        {
            CelebrateEnd();
            if (Pass.Data.Rolls == 0 && !IsAtEnd)
                OfferRolls();
        });
    }

    /// <summary>The next roll may begin.</summary>
    private void GoOn()
    {
        isRolling = false;
        ShowFoot();
        if (roll.IsOn)
            Roll();
    }

    private void OfferRolls()
    {
        // Free rolls come first, then the shop unless it is open already, and where nothing is for
        // sale a tip.
        if (HasFreeRolls)
            ModalManager.I.OpenModal(Names.GrantModal);
        else if (Pass.IsForSale && IsActive && !ModalManager.I.IsModalOpenByName(Names.ShopModal))
            ModalManager.I.OpenModal(Names.ShopModal);
        else if (!Pass.IsForSale && IsActive)
            tip.Explain(roll, "PASS_STEP_1_TEXT");
    }

    private void Say(string text)
    {
        message.SetLocaleText(text);
        message.Scale = new(1.8f);
        message.Alpha = 0;
        message.ScaleTo(1, .5f);
        message.FadeTo(1, .3f);
        AudioManager.I.PlayEffect(AudioClipNames.xpIconFX);
    }

    /// <summary>Every tier on the way opens, however many there are.</summary>
    private void Climb(int points)
    {
        var (from, to) = (shownPoints, shownPoints + points);
        // Set before the tween runs, so that the bonus starts from the full sum: from 95, a roll
        // of 17 leads to 112 and a bonus of 10 from there to 122.
        shownPoints = to;
        Tween.Run(ClimbSeconds, t =>
        {
            // Whoever signs out meanwhile has no pass any more.
            if (!IsActive)
                return;
            var now = from + (int)(t * (to - from));
            progress.Show(Pass.Table, now);
            // Reach raises shownTier, which ends the loop. With tiers at 100 and 120, a climb from
            // 95 to 122 reaches both, even within one frame.
            while (shownTier < Pass.Table.GetTierForPoints(now))
                Reach(shownTier + 1);
        }).With(Eases.OutCubic).For(progress);
    }

    private void Reach(int tier)
    {
        shownTier = tier;
        AudioManager.I.PlayEffect(Names.TierSound);
        ShowTiers();
        GoToTier(shownTier, ScrollSeconds);
        // The list has just been given new data, so the search for the row is put off; a tier
        // without an active row opens nothing.
        After(0, () =>
        {
            foreach (var row in scrollView.activeScrollItems.OfType<TierRow>())
                if (row.Tier == tier)
                    row.Open();
        });
        if (!IsAtEnd)
            return;
        finalTier.Free.Open();
        finalTier.Bonus.Open();
        roll.Switch(false);
        // Rewards other than gold and gems that arrive while isRolling is set wait in lastRewards
        // until CelebrateEnd.
        Pass.ClaimFinalTier();
    }

    private static string Write(int points) => string.Create(CultureInfo.InvariantCulture, $"+{points}");

    private string GetComboMessage(DiceRollsCombo combo) => combo switch
    {
        DiceRollsCombo.AllSame => "5_STARS",
        DiceRollsCombo.Quadruple => "4_OF_A_KIND",
        DiceRollsCombo.FullHouse => "FULL_HOUSE",
        DiceRollsCombo.TwoPairs => "TWO_PAIRS",
        DiceRollsCombo.Triple => "TRIPLE",
        DiceRollsCombo.Pair => "PAIR",
        _ => Names.InARow,
    };

    /// <summary>
    /// The bounds are exclusive: 66 is ROCK_N_ROLL, 65 still EPIC, and 25 or less gets no verdict.
    /// </summary>
    private static string? GetFinalMessage(int score) => score switch
    {
        > 65 => "ROCK_N_ROLL",
        > 55 => "EPIC",
        > 45 => "AMAZING",
        > 35 => "WILD",
        > 25 => "NICE",
        _ => null,
    };
}
