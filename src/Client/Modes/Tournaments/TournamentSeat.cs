using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using SkiaSharp;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>A place in the bracket: a cup in the wood in which a player sits like a checker, and his name on a plaque below. A click tells who he is.</summary>
internal sealed class TournamentSeat : Pressable
{
    private const float PressedScale = .96f, GreySeconds = .25f, ArriveSeconds = .5f, PlaqueHeight = 34;

    private readonly Avatar picture;
    private readonly Avatar overlay;
    private readonly Spinner search;
    private readonly Locale playerName = new() { MaxLines = 1, Shrinks = true };
    private readonly Row plaque;
    private readonly bool showsLevel;

    /// <param name="x">Where its middle is on the board.</param>
    /// <param name="plaqueTop">From the middle downwards.</param>
    public TournamentSeat(float x, float y, float radius, float plaqueTop, float plaqueWidth, bool showsLevel)
    {
        this.showsLevel = showsLevel;
        Size = new Vector2(2 * radius);
        (Left, Top) = (x - radius, y - radius);
        CatchesPointer = true;
        picture = new Avatar { Size = Size };
        overlay = new Avatar { Size = Size, Rim = AvatarRim.Plain, IsGrey = true };
        search = new Spinner { Size = new Vector2(radius * 1.1f), Left = radius * .45f, Top = radius * .45f, Color = Palette.Brass100 };
        plaque = new Row
        {
            Left = radius - plaqueWidth / 2,
            Top = radius + plaqueTop,
            Size = new Vector2(plaqueWidth, PlaqueHeight),
            Padding = (8, 0),
            Justify = Align.Center,
            Children = { playerName },
        };
        Children.Add([search, picture, overlay, plaque]);
        Clear();
    }

    /// <summary>Null for an empty place.</summary>
    public PlayerInfo? Player { get; private set; }

    public string Id => Player?.id ?? "";

    public void Clear()
    {
        Player = null;
        (picture.Active, overlay.Active, search.Active) = (false, false, true);
        playerName.SetLocaleText("WAITING");
        Wear(Plaque.Plain);
    }

    public void Seat(PlayerInfo player, bool arrives)
    {
        Player = player;
        (picture.Active, overlay.Active, search.Active) = (true, false, false);
        Dress(picture, player);
        playerName.SetPlayerName(player.name ?? "");
        Wear(player.playerType == PlayerType.Self ? Plaque.Own : Plaque.Plain);
        picture.Scale = Vector2.One;
        if (!arrives)
            return;
        picture.Scale = Vector2.Zero;
        picture.ScaleTo(1, ArriveSeconds).With(Eases.OutBack);
    }

    /// <summary>He has won it all.</summary>
    public void Crown() => picture.Rim = AvatarRim.Brass;

    /// <summary>He is out of the tournament.</summary>
    public void Grey(bool animate)
    {
        if (Player is not { } player)
            return;
        Dress(overlay, player);
        overlay.Rim = AvatarRim.Plain;
        overlay.Level = 0;
        overlay.Active = true;
        overlay.Alpha = animate ? 0 : 1;
        if (animate)
            overlay.FadeTo(1, GreySeconds);
        Wear(Plaque.Out);
    }

    /// <summary>Another picture of the same player, of the same size.</summary>
    public Avatar CopyFace()
    {
        var copy = new Avatar { Size = Size };
        if (Player is { } player)
            Dress(copy, player);
        copy.Level = 0;
        return copy;
    }

    protected override void Refresh() => Scale = new Vector2(IsPressed ? PressedScale : 1);

    private void Dress(Avatar avatar, PlayerInfo player)
    {
        avatar.Show(player.GetPlayerMiniInfo());
        avatar.Rim = player.playerType == PlayerType.Self ? AvatarRim.Brass : AvatarRim.Silver;
        if (!showsLevel)
            avatar.Level = 0;
    }

    private void Wear(Plaque look)
    {
        playerName.Style = letters with { Color = look.Letters };
        plaque.Surface = look;
    }

    private static readonly TextStyle letters = new() { Size = 18, LineHeight = 24, Weight = 700, Cut = FontCut.SemiCondensed };

    /// <summary>A name is let into the wood; the player's own is of brass.</summary>
    internal sealed record Plaque(SKColor Letters, Fill Ground, SKColor Edge, bool IsRaised) : Surface
    {
        private const float Radius = 9, EdgeWidth = 1.5f;

        public static readonly Plaque Plain = new(0xFFFBF3E1, Fill.Down(new SKColor(0xFF3A1D0D), new SKColor(0xFF1F0F07)), 0xFFC98A28, true);
        public static readonly Plaque Own = new(0xFF3A1D08, Fill.Down(new SKColor(0xFFFFE697), new SKColor(0xFFECA02B)), 0xFF553108, true);
        public static readonly Plaque Out = new(0xFFCBB08C, Fill.Down(new SKColor(0xFF2A150A), new SKColor(0xFF2A150A)), 0xFF553108, false);

        public override float Bleed => 12;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            if (IsRaised)
                canvas.Shadow(box, Radius, 3, 3, .6f);
            canvas.Box(SKRect.Inflate(box, EdgeWidth, EdgeWidth), Radius + EdgeWidth, Edge);
            canvas.Box(box, Radius, Ground);
        }
    }
}
