using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>One of the two players when a game has ended: who it is, and for a moment what the game has brought or cost.</summary>
public sealed class GameEndPlayerProfile : Column, IClickable
{
    private const float FadeSeconds = .3f;

    private readonly Sprite winnerRibbon = new() { Size = new Vector2(60, 48), Top = -35, IgnoreLayout = true };
    private readonly Label playerName = new() { Style = Styles.Label, MaxLines = 1, Ellipsis = true };
    private readonly Label coinAmountText = new() { Style = Styles.Number };
    private readonly Row infoContainer;
    private readonly Row marks = new() { Width = 156, Height = 48, Top = 58, Justify = Align.End, IgnoreLayout = true };
    private int playerIndex;

    public GameEndPlayerProfile()
    {
        Grow = 1;
        Gap = 4;
        infoContainer = new Row { Gap = 6, Children = { CoinIcon, coinAmountText } };
        Children.Add([ProfileHolder, playerName, new Node { Height = 30, Children = { infoContainer, Badges } }, winnerRibbon, marks]);
    }

    public Avatar ProfileHolder { get; } = new() { Size = new Vector2(92) };

    /// <summary>Tells the player's seat.</summary>
    public event Action<int>? Clicked;

    /// <summary>Takes the place of the money when that has been counted.</summary>
    public PlayerBadges Badges { get; } = new();

    /// <summary>Where coins leave and land.</summary>
    public Sprite CoinIcon { get; } = new("coin") { Size = new Vector2(24) };

    /// <param name="isUser">Other than at a table that people share, the user need not be told his own name.</param>
    /// <param name="showCostContainer">There is money in the game.</param>
    public void Initialize(PlayerData player, bool isUser, bool isWinner, bool showCostContainer)
    {
        playerIndex = player.index;
        ProfileHolder.Show(player);
        winnerRibbon.Active = isWinner;
        winnerRibbon.PictureName = player.IsVip ? "Sprites/Crowns/vip_crown" : "Sprites/Crowns/gold_crown";
        playerName.Text = isUser ? LocaleManager.I.GetLocaleString("YOU") : player.name ?? "";
        playerName.Color = isWinner ? null : Palette.Mist200;
        infoContainer.Alpha = showCostContainer ? 1 : 0;
        Badges.Show(player.GetPlayerMiniInfo());
        Badges.Alpha = 1 - infoContainer.Alpha;
        ShowCoins(0);
    }

    /// <summary>What can be done with this player, at the foot of his picture.</summary>
    public void ShowMarks(IEnumerable<Node> nodes)
    {
        marks.Children.Clear();
        marks.Children.Add([.. nodes]);
    }

    public void ShowCoins(long coins)
    {
        coinAmountText.Text = (coins > 0 ? "+" : "") + NumberFormatter.ToSimpleK(coins);
        coinAmountText.Color = coins < 0 ? Palette.Garnet300 : Palette.Brass300;
    }

    public void OnClick(PointerEvent pointer) => Clicked?.Invoke(playerIndex);

    public Tween DisappearInfo() => new Sequence().Append(infoContainer.FadeTo(0, FadeSeconds)).Append(Badges.FadeTo(1, FadeSeconds));
}
