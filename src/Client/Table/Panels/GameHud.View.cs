using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

public sealed partial class GameHud : IFurniture
{
    private const float BarHeight = 56, AfterMenu = 68, BeforeTalk = 136, BeforeMeter = 8;

    private readonly Locale variationName = new() { MaxLines = 1, Shrinks = true };
    private readonly Locale forWinner = new("FOR_THE_WINNER") { MaxLines = 1 };
    private readonly Label winAmount = new() { MaxLines = 1, Shrinks = true };
    private readonly Divider divider = new();
    private readonly Row info = new() { Height = 52, Gap = 14 }, middle = new() { Gap = 20 };
    private Row coinInfo = null!;
    private MenuItem exitButton = null!;
    private IconButton menuButton = null!;
    private ListPanel burgerTooltip = null!;
    private DeskPlan? desk;

    /// <summary>Shows the stake in a wide window. While it cannot, the stake takes the place of the table's name.</summary>
    internal DeskMiddle? Middle { get; init; }

    /// <summary>The stake in this line.</summary>
    internal Node Stake => coinInfo;

    /// <summary>Takes the place of the name while it counts.</summary>
    public MarkCounter Counter
    {
        get;
        init
        {
            field = value;
            middle.Children.Add(value);
            value.Toggled += UpdateInfo;
        }
    } = new();

    /// <summary>The user's chance to win stands in this line.</summary>
    public ProbabilityMeter? Chance { get; init; }

    void IFurniture.TakePlace(DeskPlan? plan)
    {
        desk = plan;
        if (plan == null)
            this.Across(0, BarHeight, margin: 16).At(14, .08f);
        else
            this.Across(0, BarHeight);
        Chance?.TakePlace(plan);
        UpdateInfo();
    }

    protected override void Build()
    {
        coinInfo = new Row { Gap = 6, Active = false, Children = { forWinner, new Sprite("coin") { Size = new Vector2(30) }, winAmount } };
        info.Children.Add([variationName, divider, coinInfo]);
        middle.Children.Add(info);
        Children.Add([menuButton = new IconButton(Icons.Menu, ToggleBurgerMenu) { Name = "Menu", Start = 0 }, middle, burgerTooltip = MakeMenu()]);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Middle?.Changed += UpdateInfo;
        Chance?.Toggled += UpdateInfo;
    }

    /// <summary>In the middle of the page a well holds both; in the column there is room for one of them, beside the menu. The counter needs all of it.</summary>
    private void ArrangeInfo(bool hasStake)
    {
        var showsStake = hasStake && Middle is not { ShowsPot: true };
        coinInfo.Active = showsStake;
        // Both players have put in more than one of them will get. A tight column has no room for these words.
        forWinner.Active = SaysForWhom && (desk == null || !desk.IsTight && Chance is not { Active: true });
        info.Active = !Counter.Active;
        divider.Active = showsStake && desk == null && !forWinner.Active;
        variationName.Active = !showsStake || desk == null && !forWinner.Active;
        info.Surface = showsStake || desk == null ? new WellSurface(26) : null;
        middle.Start = desk == null ? float.NaN : AfterMenu;
        info.Padding = desk == null ? (26, 0) : !showsStake ? (4, 0) : desk.IsTight ? (8, 0, 12, 0) : (14, 0, 22, 0);
        info.MaxWidth = desk == null ? float.PositiveInfinity : desk.Column.Width - AfterMenu - (Chance is { Active: true } chance ? chance.Reach + BeforeMeter : BeforeTalk);
        Counter.Width = Math.Min(MarkCounter.FullWidth, info.MaxWidth - 6);
        variationName.Style = desk == null ? Styles.Small with { Color = Palette.Mist200 } : Styles.Number with { Weight = 700, Color = Palette.Mist200 };
        forWinner.Style = Styles.Small with { Color = Palette.Mist200 };
        winAmount.Style = (desk == null ? Styles.Number : Styles.Number with { Size = 24, LineHeight = 30 }) with { Color = Palette.Brass300 };
    }

    private ListPanel MakeMenu()
    {
        var menu = new ListPanel
        {
            Width = 240,
            Top = BarHeight + 10,
            Start = 0,
            Pivot = new Vector2(0, 1),
            CatchesPointer = true,
            Active = false,
            Children = { new MenuItem("GAME_RULES", Icons.BookOpenVariant, OpenRulesModal), (exitButton = new MenuItem("QUIT", Icons.Logout, OnExitGame)) },
        };
        if (Stage.Catalog.Find<ModalSource>(ModalNames.SettingsPopup) != null)
            menu.Children.Insert(0, new MenuItem("SETTINGS", Icons.Cog, OnOpenSettings));
        return menu;
    }

    private sealed class Divider : Node
    {
        public Divider() => Size = new Vector2(1.5f, 24);

        protected override void Draw(SkiaSharp.SKCanvas canvas) => canvas.Box(new SkiaSharp.SKRect(0, 0, Width, Height), 0, Palette.Night300, .3f);
    }
}
