using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>
/// The user's running clock, above whatever hides the table: the game goes on behind a page, and behind a question there is only a picture of the
/// table, on which the clock stands still.
/// </summary>
internal sealed class ClockInSight(GameBoard board) : Node
{
    private const int OverAdverts = 101;
    private const float BelowTitle = 88, BelowToast = 104, LastSeconds = 10, SizeWhenLate = 1.25f;

    // In the middle it would cover the face on a high profile, and further up what a page's head offers.
    private readonly Chip seconds = new() { Top = BelowTitle, End = 26, Layer = OverAdverts, Active = false };

    protected override void OnCreate()
    {
        seconds.Children.Insert(0, new Sprite(Icons.ClockOutline) { Size = new Vector2(22), Tint = Palette.Brass300 });
        ModalManager.I.Children.Add(seconds);
    }

    protected override void OnDestroy() => seconds.Destroy();

    protected override void Update()
    {
        var clock = ModalManager.I.IsScreenHidden || ScreenState.I.IsAdOpen ? board.ClockOfUser : null;
        seconds.Active = clock != null;
        if (clock is not var (left, isReserve))
            return;
        seconds.Text = LocaleManager.I.GetLocaleString("SECONDS_SHORT", ("NMBR", Math.Ceiling(left).ToString(CultureInfo.CurrentCulture)));
        var isLate = isReserve || left <= LastSeconds;
        (seconds.Hot, seconds.Scale) = (isLate, new Vector2(isLate ? SizeWhenLate : 1));
        seconds.Top = HasToastAtTop ? BelowToast : BelowTitle;
    }

    private static bool HasToastAtTop => ModalManager.I.FindToastPlace() == null
        && (ModalManager.I.IsModalOpenByName(ModalNames.GameToast) || ModalManager.I.IsModalOpenByName(ModalNames.LobbyChatSlider));
}
