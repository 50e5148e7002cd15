using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

public enum DiceState
{
    None = 0,
    Rolling = 1,
    Undoing = 2,
    Animating = 3,
    GrayOut = 4,
    WhiteOut = 5,
}

/// <summary>One die of a player, on the board. It only shows what it is told.</summary>
public sealed partial class Dice : Node
{
    private const float LeavingTime = .12f;

    private readonly Sprite selfImage = new() { Inset = 0, Active = false };
    private readonly TumblingDie animationDice = new() { Inset = 0, Active = false };
    private readonly Node[] doubleRings = [new MoveLeft { Left = 11 }, new MoveLeft { Right = 11 }];

    /// <summary>The blank face, then those with one to six pips.</summary>
    public readonly Picture?[] m_diceNumSprites = new Picture?[7];
    public DiceState state;

    private string? shownSet;
    private Tween? leaving;

    /// <summary>What the die is made of.</summary>
    internal DieColors Colors => animationDice.Colors;

    /// <summary>The face that the die shows, or will show when it lies still; 0 for none.</summary>
    public int rollEndNum;

    public Dice()
    {
        Size = new Vector2(BoardPlan.DieSize);
        Children.Add(selfImage);
        Children.Add(animationDice);
        foreach (var ring in doubleRings)
            Children.Add(ring);
        HideDoubleRings();
        UseOwnSet(0);
    }

    /// <summary>It can be seen, at rest or rolling.</summary>
    internal bool IsShown => selfImage.Active || animationDice.Active;

    /// <summary>The dice that come with the table, in the colour of this player's checkers.</summary>
    public void UseOwnSet(int playerIndex)
    {
        shownSet = null;
        var set = SideColors.FindDie(playerIndex);
        for (var face = 0; face < m_diceNumSprites.Length; face++)
            m_diceNumSprites[face] = Pictures.Find($"{set}/{face}");
        animationDice.Colors = Stage.Catalog.Find<DieColors>(set) ?? DieColors.Ivory;
        RefreshDiceSprite();
    }

    /// <summary>Dresses the die in a set that its player has collected. An unknown set changes nothing.</summary>
    public void SetDiceImages(string? diceID)
    {
        shownSet = diceID;
        Load<DieColors>(Addresses.GetDiceSpriteAtlasAddress(diceID), colors =>
        {
            animationDice.Colors = colors;
            for (var i = 0; i < m_diceNumSprites.Length; i++)
                LoadFace(i);
        });

        void LoadFace(int face) => Load<Picture>(Addresses.GetDiceFaceAddress(diceID, face), picture =>
        {
            m_diceNumSprites[face] = picture;
            RefreshDiceSprite();
        });

        // By the time that something arrives another player may sit here.
        void Load<T>(string address, Action<T> use) where T : class => DownloadableAssetManager.I.LoadAssetAsync<T>(address, loaded =>
        {
            if (loaded != null && IsAlive && shownSet == diceID)
                use(loaded);
        });
    }

    /// <summary>How it lies, in degrees clockwise.</summary>
    public float RestAngle
    {
        get => animationDice.RestAngle;
        set
        {
            animationDice.RestAngle = value;
            GoToPlace();
        }
    }

    /// <summary>Shown again, it lies in its own place.</summary>
    public void SetVisible(bool show)
    {
        if (leaving != null)
        {
            leaving.Kill();
            leaving = null;
            GrayOut();
        }
        if (show)
            GoToPlace();
        RefreshDiceSprite();
        selfImage.Active = show;
    }

    /// <summary>Begins to roll. A die that is being taken back keeps the face that it had.</summary>
    public void RollDice(int showNum)
    {
        FeatureLogger.Log(FeatureLogger.Feature.GameLoop, $"Rolling dice to {showNum}");
        WhiteOut();
        Show(showNum);
        if (state != DiceState.Undoing)
            rollEndNum = showNum;
        animationDice.Value = rollEndNum;
        state = DiceState.Rolling;
    }

    /// <summary>While it rolls, only the face that it will end on changes.</summary>
    public void SetDice(int num)
    {
        FeatureLogger.Log(FeatureLogger.Feature.GameLoop, $"setting dice to {num}");
        rollEndNum = num;
        animationDice.Value = num;
        if (state == DiceState.None)
            RefreshDiceSprite();
    }

    public void Stop()
    {
        state = DiceState.None;
        RefreshDiceSprite();
    }

    /// <summary>The turn is over, and its dice leave the table.</summary>
    public void TakeAway()
    {
        DisableAllAnimations();
        Stop();
        GrayOut();
        leaving = selfImage.FadeTo(0, LeavingTime).OnDone(() => SetVisible(false));
    }

    public void SetDiceState(DiceState now) => state = now;

    /// <summary>Shows a die of this turn's roll with the moves that are left of it. A double has two on each die.</summary>
    public void UpdateDiceUI(int roll, bool isDouble, int playableRolls)
    {
        SetVisible(true);
        SetDice(roll);
        selfImage.Alpha = playableRolls < 1 ? FlatDie.PlayedAlpha : 1;
        doubleRings[0].Active = isDouble && playableRolls > 1;
        doubleRings[1].Active = isDouble && playableRolls > 0;
    }

    public void WhiteOut()
    {
        if (leaving != null)
            SetVisible(false);
        selfImage.Alpha = 1;
        HideDoubleRings();
    }

    /// <summary>Played, or no longer in play.</summary>
    public void GrayOut()
    {
        selfImage.Alpha = FlatDie.PlayedAlpha;
        HideDoubleRings();
    }

    public void SetBlankDice()
    {
        HideDoubleRings();
        selfImage.Alpha = 1;
        Show(0);
    }

    public void HideDoubleRings()
    {
        foreach (var ring in doubleRings)
            ring.Active = false;
    }

    /// <summary>The tumbling die stands in for the one that lies still.</summary>
    public void EnableAllAnimations()
    {
        animationDice.Progress = 0;
        animationDice.Active = true;
        selfImage.Active = false;
    }

    public void DisableAllAnimations() => animationDice.Active = false;

    /// <summary>Moves the throw on, from 0 to 1.</summary>
    internal float Tumbling { set => animationDice.Progress = value; }

    /// <summary>Where it is thrown from, seen from where it lies.</summary>
    public Vector2 ThrownFrom { set => animationDice.From = value; }

    public bool HasValidEndNum() => rollEndNum > 0;

    public int GetEndNum() => rollEndNum;

    public void RefreshDiceSprite() => Show(rollEndNum);

    private void Show(int face) => selfImage.Picture = m_diceNumSprites[face];

    private void GoToPlace()
    {
        selfImage.Shift = Vector2.Zero;
        selfImage.Scale = Vector2.One;
        selfImage.Rotation = -RestAngle;
    }

    /// <summary>One more move of a double.</summary>
    private sealed class MoveLeft : Node
    {
        public MoveLeft()
        {
            Size = new Vector2(12);
            Bottom = -22;
        }

        protected override float Bleed => 4;

        protected override void Draw(SKCanvas canvas)
        {
            canvas.Disc(6, 7.5f, 6, SKColors.Black, .5f, blur: 1.5f);
            canvas.Disc(6, 6, 6, Palette.Brass700);
            canvas.Disc(6, 6, 4.6f, Palette.Brass200);
        }
    }
}
