using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

public sealed partial class GameHud
{
    private const float BarHeight = 56;

    private readonly Locale variationName = new() { Style = Styles.Small with { Color = Palette.Mist200 } };
    private readonly Label winAmount = new() { Style = Styles.Number with { Color = Palette.Brass300 } };
    private Row coinInfo = null!;
    private MenuItem exitButton = null!;
    private ListPanel burgerTooltip = null!;
    private bool isMenuOpen;

    protected override void Build()
    {
        Left = Right = 16;
        Height = BarHeight;
        Children.Add(new IconButton(Icons.Menu, ToggleBurgerMenu) { Name = "Menu", Start = 0 });
        Children.Add(new Row
        {
            Height = 52,
            Padding = (26, 0),
            Gap = 14,
            Surface = new WellSurface(26),
            Children = { variationName, (coinInfo = new Row { Gap = 14, Active = false, Children = { new Divider(), Money() } }) },
        });
        Children.Add(burgerTooltip = MakeMenu());
    }

    private Row Money() => new() { Gap = 6, Children = { new Sprite("coin") { Size = new Vector2(30) }, winAmount } };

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
