/*
 * Takes one spin at a time from the press to the points' arrival. StartWheelSpin sets the disc
 * turning and asks CoOpEventManager for a result; the page passes the answer to OnWheelSpinResult,
 * which stops the disc and lets Credit fly the points to Target. If the callback given to Spin
 * runs instead, the disc stops without a credit. Both ways end in Rest, which frees the buttons
 * and calls Settled.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Coop;

namespace Ruzizezare.Client.Coop;

/// <summary>
/// The wheel that turns ammo into points for one tower. It spins until the server has said where it stops, and the points fly to the bar. Whatever goes
/// wrong, it comes to rest and can be turned again.
/// </summary>
internal sealed partial class CoOpEventWheelHandler : Node
{
    private const float TurnsOn = 1.5f, RiseSeconds = .4f, FlySeconds = .5f;

    private ObjectiveDetail? objective;
    private int multiplier = 1;
    /// <summary>
    /// The first holds from the press to the answer, the second from there to Rest. They change
    /// over in one assignment, so IsBusy has no gap between them.
    /// </summary>
    private bool awaitsAnswer, isStopping;

    /// <summary>Something is on its way from the wheel to the bar.</summary>
    public bool IsBusy => awaitsAnswer || isStopping;

    /// <summary>Points have arrived, or won't any more.</summary>
    public Action Settled { get; init; } = static () => { };

    /// <summary>Many points have arrived.</summary>
    public Action Praised { get; init; } = static () => { };

    /// <summary>Where the points fly.</summary>
    public required Node Target { get; init; }

    private static CoOpEventAmmoCostMultiplierConfig Costs => ConfigManager.I.GetConfig<CoOpEventAmmoCostMultiplierConfig>();

    private static CoOpEventManager Event => CoOpEventManager.Own!;

    public void Initialize(ObjectiveDetail shown)
    {
        objective = shown;
        // The multiplier outlives a change of tower and is only replaced when the ammo no longer
        // pays for it.
        if (Costs.FindCost(multiplier) > Event.Data.Ammo)
            SetUsableMultiplier();
        UpdateUi();
    }

    public void UpdateUi()
    {
        multiplierButton.Text = $"×{multiplier}";
        caption.SetLocaleText("BB_TURN", ("NMBR", Costs.FindCost(multiplier) ?? 0));
        left.SetLocaleText("LEFT_NUM", ("NMBR", Event.Data.Ammo.ToString("N0", CultureInfo.CurrentCulture)));
        disc.Show(multiplier);
        var isDone = objective is { } built && CoOpEventManager.IsObjectiveComplete(built);
        spinButton.Interactable = multiplierButton.Interactable = !IsBusy && !isDone;
        // Too little ammo only makes the button look off. It can still be pressed, so that
        // StartWheelSpin can tell the player what is lacking.
        var isOff = IsBusy || isDone || Costs.FindCost(multiplier) > Event.Data.Ammo;
        spinButton.LooksOff = isOff ? true : null;
        caption.Color = left.Color = Styles.Button(ButtonKind.Main, ButtonSize.Large, isOff).Color;
    }

    /// <summary>A spin is booked. One that no screen waits for any more counts at once.</summary>
    public void OnWheelSpinResult(CoopEventWheelSpinResponse spin)
    {
        // An answer for another tower, or one that comes after OnDisable has cleared the flag,
        // gets no animation; the page is just told to catch up with the data.
        if (!awaitsAnswer || spin.ObjectiveID != objective?.ObjectiveId)
        {
            Settled();
            return;
        }
        (awaitsAnswer, isStopping) = (false, true);
        UpdateUi();
        var slots = ConfigManager.I.GetConfig<SlotWheelProgressPointsConfig>();
        // Anything but a number from 1 to 6 counts as slot 1: "4" gives 4, "7" or "x" gives 1.
        // This touches only the stop and the praise, as the points credited come from the answer
        // itself.
        var slot = int.TryParse(spin.SlotID, CultureInfo.InvariantCulture, out var number) && number is >= 1 and <= 6 ? number : 1;
        // Good means at least the mean of the slots' values, whatever the multiplier. Were they
        // worth 10, 20 and 60, the mean would be 30 and only the 60 would be praised.
        var isGood = slots.GetProgressPointsForSlot(slot) >= slots.slotProgressPoints!.Values.Average();
        After(TurnsOn, () => disc.StopAt(slot, () => Credit(spin.ProgressPointsDelta, isGood)));
    }

    protected override void OnDisable()
    {
        // Drops the delayed stop, which would otherwise still reach the disc. With the flags
        // cleared, a late answer or callback finds no spin waiting.
        CancelAllCalls();
        awaitsAnswer = isStopping = credit.Active = false;
        base.OnDisable();
    }

    private void StartWheelSpin()
    {
        if (IsBusy || objective is not { } shown || ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (Costs.FindCost(multiplier) > Event.Data.Ammo)
        {
            ModalManager.I.OpenFloatMessage("BB_AMMO_LESS_MSG");
            return;
        }
        // Set before the request, because OnWheelSpinResult and the callback below both ignore a
        // spin that isn't awaited.
        awaitsAnswer = true;
        UpdateUi();
        disc.Spin();
        CoOpEventManager.Spin(shown, multiplier, this, () =>
        {
            // The answer has already taken over, or the wheel was disabled.
            if (!awaitsAnswer)
                return;
            (awaitsAnswer, isStopping) = (false, true);
            disc.StopAt(1, Rest);
        });
    }

    private void Credit(int points, bool isGood)
    {
        credit.Text = string.Create(CultureInfo.InvariantCulture, $"+{points}");
        (credit.Active, credit.Alpha, credit.Scale) = (true, 1, new Vector2(.6f));
        credit.WorldPosition = disc.Winner;
        var above = disc.Winner + new Vector2(0, 90) * WorldScale;
        // Append starts a new step and Join runs beside it: the label rises and grows for .4
        // seconds, then flies and shrinks for .5. The call comes after both, so the page settles
        // only once the points have landed.
        new Sequence()
            .Append(credit.MoveInWorld(above, RiseSeconds).With(Eases.InOutQuad))
            .Join(credit.ScaleTo(1.3f, RiseSeconds))
            .Append(credit.MoveInWorld(Target.WorldPosition, FlySeconds).With(Eases.InOutQuad))
            .Join(credit.ScaleTo(.5f, FlySeconds))
            .Call(() =>
            {
                Target.Punch(.2f, .4f);
                AudioManager.I.PlayEffect(AudioClipNames.xpIconFX);
                // A finished tower is celebrated in another way.
                if (isGood && objective is { } built && !CoOpEventManager.IsObjectiveComplete(built))
                    Praised();
                Rest();
            }).For(credit);
    }

    /// <summary>
    /// Settled has to come last, since the page's Settle does nothing while IsBusy is true. The
    /// multiplier is checked again because the ammo may have shrunk with the spin.
    /// </summary>
    private void Rest()
    {
        (isStopping, credit.Active) = (false, false);
        if (Costs.FindCost(multiplier) > Event.Data.Ammo)
            SetUsableMultiplier();
        UpdateUi();
        Settled();
    }

    private void SetMultiplierAndUpdateUI()
    {
        if (IsBusy || Costs.Multipliers.ToArray() is not { Length: > 0 } offered)
            return;
        // Goes round the offered list: with 1, 2 and 5, the 5 leads back to 1. A multiplier that
        // isn't offered has index -1 and so moves to the first.
        multiplier = offered[(Array.IndexOf(offered, multiplier) + 1) % offered.Length];
        UpdateUi();
    }

    /// <summary>The largest that the player can pay.</summary>
    private void SetUsableMultiplier() => multiplier = Costs.Multipliers.LastOrDefault(static offered => Costs.FindCost(offered) <= Event.Data.Ammo, 1);
}
