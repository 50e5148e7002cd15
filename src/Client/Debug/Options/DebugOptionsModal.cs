/*
 * Gathers the testers' switches, two figures and the ways to other screens on one page. Build
 * makes the rows, and Initialize fills them with the present values. A switch acts at once through
 * its SwitchRow, while the two figures are taken only when the page is left. Dismiss goes through
 * OnDone as the button does, so a refused figure keeps the page open either way.
 */
using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Debugging;

/// <summary>The testers' switches and figures, and the ways to screens that are hard to come by.</summary>
public sealed class DebugOptionsModal : DebugPage
{
    private static readonly string[] switches =
    [
        DebugPrefs.CustomPlay, DebugPrefs.CustomDices, DebugPrefs.UseFastScrollRect, DebugPrefs.UseEEACountry, DebugPrefs.CustomPurchase,
        DebugPrefs.ErrorDisplay, DebugPrefs.DisableFtuesAndPopups, DebugPrefs.LimitedLogin,
    ];

    private static readonly (string Title, string Modal)[] otherScreens =
        [("Endless sale", ModalNames.EverlastSaleModal), ("VIP benefits", ModalNames.VipBenefitsModal)];

    private readonly List<SwitchRow> toggleButtons = [];
    private readonly ServerWishes wishes = new();
    private readonly FakeFriends fakeFriends = new();
    private readonly Column ways = new() { Gap = 12, Align = Align.Stretch };
    private readonly EntryRow targetFpsInput = new("Target FPS"), scrollFactor = new("Scroll speed factor");

    protected override void Build()
    {
        var rows = new ListPanel();
        foreach (var key in switches)
        {
            var row = new SwitchRow(key);
            toggleButtons.Add(row);
            rows.Children.Add(row);
        }
        var page = MakePage("Debug options", OnDone);
        page.Children.Add([rows, targetFpsInput, scrollFactor, wishes, fakeFriends, ways]);
        // A screen gets a button only if the catalog holds a source for its modal.
        foreach (var (title, modal) in otherScreens)
            if (Stage.Catalog.Find<ModalSource>(modal) != null)
                ways.Children.Add(new Button(title, () => ModalManager.I.OpenModal(modal)) { Name = title, Kind = ButtonKind.Second, Height = 56 });
        // Features add these through DebugOptions, and must do so before the page is built to be
        // listed.
        foreach (var (title, option) in Stage.Catalog.All<DebugOption>())
            ways.Children.Add(new Button(title, option.Act) { Name = title, Kind = ButtonKind.Second, Height = 56 });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        foreach (var row in toggleButtons)
            row.Refresh();
        wishes.Active = fakeFriends.Active = ways.Active = UserManager.I.userData != null;
        // A stored rate of zero or less counts as none and leaves the field empty, which
        // TakeFrameRate in turn reads as no change.
        targetFpsInput.Text = GamePrefs.GetInt(DebugPrefs.CustomFPS) is > 0 and var rate ? rate.ToString(CultureInfo.InvariantCulture) : "";
        scrollFactor.Text = DynamicScrollView.ScrollFactor.ToString(CultureInfo.InvariantCulture);
    }

    protected override bool Dismiss()
    {
        OnDone();
        // It is true even if a figure was refused, because the wish to leave has been dealt with
        // here.
        return true;
    }

    private void OnDone()
    {
        // The scroll factor is taken first, so a good one is kept even if the frame rate is then
        // refused.
        if (!TakeScrollFactor() || !TakeFrameRate())
            return;
        CloseModal();
    }

    private bool TakeScrollFactor()
    {
        // The pattern turns away zero, negative numbers, infinity and NaN, for which both
        // comparisons are false. So "0.5" passes, while "0", "NaN" and an empty field are refused.
        if (!float.TryParse(scrollFactor.Text, CultureInfo.InvariantCulture, out var factor) || factor is not (> 0 and < float.PositiveInfinity))
            return Refuse("Wrong Input");
        DynamicScrollView.ScrollFactor = factor;
        return true;
    }

    private bool TakeFrameRate()
    {
        var text = targetFpsInput.Text;
        if (text == "")
            return true;
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out var rate))
            return Refuse("Not Valid Target FPS");
        // These rates are passed over without a message. With 60 stored, "60" and "0" change
        // nothing, while "30" is stored and applied.
        if (rate < 1 || rate == GamePrefs.GetInt(DebugPrefs.CustomFPS))
            return true;
        GamePrefs.SetInt(DebugPrefs.CustomFPS, rate);
        GamePrefs.Flush();
        // This call is given no rate, so the new one must be stored before it.
        DeviceManager.CheckAndSetCustomFPS();
        Tell(string.Create(CultureInfo.InvariantCulture, $"Target FPS: {rate} Use: {DebugSwitches.IsOn(DebugPrefs.UseCustomFPS)}"));
        return true;
    }

    private static bool Refuse(string message)
    {
        Tell(message);
        return false;
    }

    private static void Tell(string message) => ModalManager.I.OpenFloatMessage(message);
}
