/*
 * Finds places that the stage forgets to redraw. Watch runs the client frame by frame, and Draw
 * paints just the reported parts into one surface that lives as long as the test, so whatever was
 * not reported stays there as an old picture. Compare sets that surface against a picture drawn
 * whole. A test therefore calls Watch after each change that it makes, and another one checks how
 * small the reported parts are.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using SkiaSharp;

namespace Ruzizezare.Client.Tests.Lobby;

/// <summary>Only what has changed is drawn anew, and nobody sees that.</summary>
public sealed class RedrawTests : IDisposable
{
    private const float Side = 300;

    /// <summary>The edge of a shape may come out a shade otherwise where the drawing is cut off beside it.</summary>
    private const int Tolerance = 24, FewValues = 12;

    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly), side: Side);
    private readonly SKSurface window;

    public RedrawTests()
    {
        // The stage also draws beside the screen, 300 to the left and to the right, so one of 640
        // needs a surface 1240 wide.
        window = SKSurface.Create(new SKImageInfo((int)(driver.Stage.Size.X + 2 * Side), (int)driver.Stage.Size.Y));
        UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", coins = 5000, xp = 200 });
    }

    public void Dispose()
    {
        window.Dispose();
        driver.Dispose();
    }

    [Fact]
    public void WhatMovesLeavesNoTrace()
    {
        // The number 101 ties the thing to its feature, its level and its place in the carousel
        // below, so all four have to agree. MakesSense is false, so the introduction waits for the
        // event that asks for it.
        driver.Stage.Catalog.LobbyThing("kites", new(CabinetRow.Events, 30) { Feature = (FeatureType)101, Waits = static () => 3, Card = new("Garden"), Introduction = new(1, "kites-seen", "GOT_IT", TutorialType.None) { MakesSense = static () => false } });
        FeatureManager.I.RegisterFeature(new FeatureInfo
        {
            FeatureType = (FeatureType)101,
            EventType = (FeatureEventType)101,
            AssetsRef = new() { TitleLocaleTag = "Kites", FeatureSprite = "coin" },
            GetFeatureEventStatusCustomProvider = static () => new(FeatureEventStatus.Active, 4000),
        });
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [101] = 1 } });
        ConfigManager.I.UpdateConfig(new PriorityConfig { eventsCarouselPriority = new() { [101] = 1 } });
        driver.Stage.Scenes.Load("HomeScene");
        Watch(2);
        EventManager.I.TriggerEvent(EventType.ShowFtueOfType, (int)(FeatureType)101);
        Watch(3);
        driver.Press(Key.Escape);
        Watch(1);
        ModalManager.I.OpenModal(nameof(CabinetModal));
        Watch(1);
        ModalManager.I.OpenSettingsModal();
        Watch(1);
        ModalManager.I.CloseAllModals();
        Watch(1);
        // The pointer rests on the thing, which brings its tip, one more node that comes and has
        // to be drawn.
        driver.Stage.Input.PointerMoved(driver.FindThing("today")!.ToStage(new Vector2(40)));
        Watch(1);
        EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.EventsPage);
        Watch(1);
    }

    [Fact]
    public void ThePiecesOfAGameLeaveNoTrace()
    {
        driver.Stage.Scenes.Load("HomeScene");
        Watch(1);
        GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Offline, gameType = GameType.Dudar, roomType = RoomType.Classic });
        Watch(12);
        // Makes sure that the frames above showed the game and not a lobby that never gave way.
        Assert.Equal("GameScene", driver.Stage.Scenes.ActiveName);
    }

    /// <summary>A small thing that moves costs its own place, and nothing at all while something covers it.</summary>
    [Fact]
    public void ASmallThingDrawsItsOwnPlaceOnly()
    {
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(3);
        // The picture is thrown away. Drawing it settles all open changes, so what is reported
        // afterwards comes from the shift alone.
        using (driver.Picture())
        {
        }
        var thing = driver.FindThing("today")!;
        thing.Shift = new Vector2(0, 5);
        Assert.True(driver.Stage is { NeedsDraw: true, ChangedParts: [{ Width: < 300, Height: < 300 }] });
        ModalManager.I.OpenModal(nameof(CabinetModal));
        driver.Run(2);
        using (driver.Picture())
        {
        }
        // The thing moves again, but now under the open window, so nothing visible changes and no
        // drawing may be asked for.
        thing.Shift = Vector2.Zero;
        Assert.False(driver.Stage.NeedsDraw);
    }

    /// <summary>Draws as the window does, and compares it with a whole picture now and then.</summary>
    private void Watch(double seconds)
    {
        // Sixty frames stand for a second, and a comparison follows every twentieth: Watch(1)
        // compares after frames 19, 39 and 59, so its last frame is among them.
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            driver.Frame();
            if (driver.Stage.NeedsDraw)
                Draw();
            if (frame % 20 == 19)
                Compare();
        }
    }

    private void Draw()
    {
        var canvas = window.Canvas;
        canvas.Save();
        // Without a list of parts the whole surface is painted. With one, the clip also holds back
        // the Clear below, so the pixels outside keep their old content.
        if (driver.Stage.ChangedParts is { } parts)
        {
            using var region = new SKRegion();
            // Moves the parts into the surface, where the screen begins at 300, and rounds them
            // outwards to whole pixels: a part from -10.5 to 9.5 becomes 289 to 310. The region is
            // set before Translate and already contains the shift.
            region.SetRects([.. parts.Select(static part => SKRectI.Ceiling(SKRect.Create(part.Left + Side, part.Top, part.Width, part.Height), outwards: true))]);
            canvas.ClipRegion(region);
        }
        canvas.Translate(Side, 0);
        canvas.Clear(SKColors.Black);
        driver.Stage.Draw(canvas);
        canvas.Restore();
    }

    private void Compare()
    {
        using var whole = driver.Stage.Picture();
        using var seen = window.Snapshot();
        // What was drawn beside the screen meanwhile comes with the next frame.
        if (driver.Stage.NeedsDraw)
            return;
        using var expected = SKBitmap.FromImage(whole);
        using var actual = SKBitmap.FromImage(seen);
        var (a, b) = (expected.Bytes, actual.Bytes);
        var wrong = 0;
        var (left, top, right, bottom) = (int.MaxValue, int.MaxValue, 0, 0);
        for (var i = 0; i < a.Length; i++)
        {
            if (Math.Abs(a[i] - b[i]) <= Tolerance)
                continue;
            wrong++;
            // Four bytes make a pixel. In a picture 1240 wide, byte 4964 belongs to pixel 1241,
            // which is x 1 and y 1.
            var (x, y) = (i / 4 % expected.Width, i / 4 / expected.Width);
            (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x), Math.Max(bottom, y));
        }
        // Counts colour values and not pixels: three pixels that are wrong in all four values make
        // 12 and already fail.
        Assert.True(wrong < FewValues, $"After {driver.Stage.Time:0.00} s the window shows something old at ({left}, {top}) to ({right}, {bottom}): {wrong}.");
    }
}
