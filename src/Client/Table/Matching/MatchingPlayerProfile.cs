using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Table;

/// <summary>One of the two who are about to play: a large picture, the name, and what is staked.</summary>
public sealed class MatchingPlayerProfile : BaseComponent
{
    public const float PictureSize = 228;
    private const float CardWidth = 268, NameTop = 262;

    private readonly Label playerName = new() { Style = Styles.Heading.OnPicture(), MaxLines = 1, Ellipsis = true, MinHeight = 32 };
    private readonly PlayerBadges badges = new();
    private readonly RatingBadge rating = new() { Active = false };
    private readonly Label betAmount = new() { Style = Styles.Number with { Color = Ui.Art.Palette.Brass300 } };

    public MatchingPlayerProfile()
    {
        Width = CardWidth;
        Height = 330;
        Stake = new Row { Gap = 8, Children = { CoinIcon, betAmount } };
        Words = new Column { Left = 0, Right = 0, Top = NameTop, Gap = 4, Children = { playerName, new Row { Gap = 12, Children = { badges, rating } }, Stake } };
        Children.Add(Words);
        Children.Add(ProfileHolder);
        PutBack();
    }

    public Avatar ProfileHolder { get; } = new() { Size = new Vector2(PictureSize), Left = (CardWidth - PictureSize) / 2, Top = 0 };

    /// <summary>Where the stake leaves from.</summary>
    public Sprite CoinIcon { get; } = new("coin") { Size = new Vector2(28) };

    public Row Stake { get; }

    /// <summary>All but the picture.</summary>
    public Column Words { get; }

    public void Initialise(PlayerMiniInfo player, long bet)
    {
        ProfileHolder.Show(player);
        badges.Show(player);
        SetName(player.name ?? "");
        SetBetAmount(NumberFormatter.ToSimpleK(bet));
    }

    /// <summary>How strong the player is thought to be; 0 where that is not told.</summary>
    public void SetRating(int value)
    {
        rating.Active = value > 0 && badges.Find<RatingBadge>() == null;
        rating.Show(value);
    }

    public void SetName(string text) => playerName.Text = text;

    public void SetBetAmount(string text) => betAmount.Text = text;

    /// <summary>The picture returns from wherever it has flown to.</summary>
    public void PutBack()
    {
        ProfileHolder.PutBack();
        Alpha = Words.Alpha = 1;
    }
}
