/*
 * Plays the island's shows as tasks that complete when their last motion calls back, so that a
 * caller can await them in turn. A show finds its chest by id in ChestLayout, opens it with a node
 * and the flying layer, then moves or shrinks that node and destroys it. ShowBomb stops halfway
 * and returns its node, which BombReviveAnimTask or BombBlastedAnimTask then takes over. Hammer
 * count and bag are read again from Island's data, so the figures follow the data and not the
 * animation.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Rewards;
using SkiaSharp;

namespace Ruzizezare.Client.Island;

// What a chest held, and where it goes. A chest that is no longer there is not opened, and all the rest goes on.
public sealed partial class ZedarovOdadirUIContext
{
    private const float BagSeconds = .5f, CenterSeconds = .8f, HeaderSeconds = .8f, HeaderHold = .3f, BombSeconds = .5f;

    private static readonly Vector2 treasureSize = new(176, 154), rewardSize = new(96, 76);

    /// <summary>It flies into the bag.</summary>
    public async Task OpenRewardForChestAndMoveTillBag(ZedarovOdadirRewardGrantUiInfo info)
    {
        if (ChestLayout.FindChest(info.ChestId) is { } chest)
        {
            // Null when the chest held nothing: it then opens with another sound, and the flight
            // to the bag is skipped.
            var found = info.Reward is { } reward ? RewardLooks.GetPicture(reward, rewardSize) : null;
            await chest.Open(found, flying, found == null ? IslandSounds.Nothing : IslandSounds.Reward);
            RemoveChest(info.ChestId);
            if (found != null)
            {
                // Awaited until OnDone, so the picture is not destroyed in mid-flight and the bag
                // moves only once it has arrived.
                await Awaitable.FromCallback(done => found.FollowTransform(KittyBagUi.Mouth, new Vector2(-40, -60), BagSeconds, .5f).With(Eases.InQuad).OnDone(done));
                found.Destroy();
                KittyBagUi.PlayCollectionAnim();
            }
        }
        // Stands outside the test, so a missing chest still brings the figures up to date.
        ShowFigures();
    }

    /// <summary>It comes to the middle, gives what it holds, and flies on to the way through the levels.</summary>
    public async Task LevelUpFullAnimAsync(ZedarovOdadirLevelCompleteGrantUiInfo info)
    {
        var chest = ChestLayout.FindChest(info.ChestId);
        Node? treasure = null;
        if (chest != null)
        {
            treasure = new Sprite("chest/violet/open") { Size = treasureSize };
            await chest.Open(treasure, flying, IslandSounds.Treasure);
            // Move and growth both take CenterSeconds, so the treasure is at rest when done lets
            // the rewards dialog open.
            await Awaitable.FromCallback(done => new Sequence()
                .Append(treasure.MoveAlong([treasure.WorldPosition + new Vector2(0, 60), Vector2.Zero], CenterSeconds).With(Eases.InOutQuad))
                .Join(treasure.ScaleTo(1.5f, CenterSeconds))
                .Call(done).For(treasure));
        }
        // A null or empty merged list opens no dialog. Otherwise the task waits here until the
        // dialog calls back.
        if (RewardLists.MergeRewards(info.LevelCompleteRewards, info.CheckpointRewards) is { Count: > 0 } won)
            await Awaitable.FromCallback(done => ModalManager.I.OpenRewardsClaimModal(new(won)
            {
                title = "LEVEL_TREASURE",
                LaunchSource = LaunchSource,
                ShouldLogServerEvents = true,
                isClaimAllPending = true,
                callBack = done,
            }));
        AmmoUi.SetCount(Island.CurrAmmo);
        KittyBagUi.SetKittyBagRewards(Island.Data?.CurrKittyBagData?.StoredRewards ?? []);
        // Without a chest the player has still been shown his rewards and figures; just the flight
        // is left out.
        if (treasure == null)
            return;
        ChestLayout.DestroyChest(info.ChestId, slot: null);
        var goal = ((Node?)ProgressionUi.Find(info.StartLevel) ?? ProgressionUi.EndChest).WorldPosition;
        // The treasure stands at world zero, so goal.X / 2 is halfway across: a goal at X 200
        // gives a way point at X 100. From here to the end it takes .3 + .8 + .12 + .16 = 1.38
        // seconds, the last two being a short swell and the vanishing.
        await Awaitable.FromCallback(done => new Sequence()
            .Wait(HeaderHold)
            .Append(treasure.MoveAlong([new Vector2(goal.X / 2, goal.Y - 120), goal], HeaderSeconds).With(Eases.InOutQuad))
            .Join(treasure.ScaleTo(.24f, HeaderSeconds))
            .Call(() => AudioManager.I.PlayEffect(IslandSounds.TreasureLands))
            .Append(treasure.ScaleTo(.36f, .12f)).Append(treasure.ScaleTo(0, .16f))
            .Call(done).For(treasure));
        treasure.Destroy();
    }

    /// <summary>The bomb lies on the sand until the player has decided.</summary>
    public async Task<Node?> ShowBomb(string chestId)
    {
        // Null tells the caller that there is no bomb node, and both bomb tasks below accept null.
        if (ChestLayout.FindChest(chestId) is not { } chest)
            return null;
        var bomb = new IslandBomb { Size = new Vector2(92, 114) };
        await chest.Open(bomb, flying, IslandSounds.BombFound);
        return bomb;
    }

    public async Task BombReviveAnimTask(Node? bomb, string chestId)
    {
        AudioManager.I.PlayEffect(IslandSounds.BombOut);
        await Shrink(bomb);
        RemoveChest(chestId);
    }

    public async Task BombBlastedAnimTask(Node? bomb, string chestId)
    {
        // Read before Shrink, which destroys the bomb. Without a bomb the flash appears at the
        // jar.
        var place = bomb?.WorldPosition ?? jar.WorldPosition;
        await Shrink(bomb);
        ChestLayout.DestroyChest(chestId, slot: null);
        AudioManager.I.PlayEffect(IslandSounds.Explosion);
        KittyBagUi.SetKittyBagRewards(Island.Data?.CurrKittyBagData?.StoredRewards ?? []);
        // Starts at 520 × .2 = 104 across and grows to 520 × 1.5 = 780 while it fades.
        var flash = new Flash { Size = new Vector2(520), Scale = new Vector2(.2f) };
        // Added to its parent first, because a world position depends on where the parent stands.
        flying.Children.Add(flash);
        flash.WorldPosition = place;
        jar.Shake(new Vector2(12, 5), .6f);
        await Awaitable.FromCallback(done => new Sequence()
            .Append(flash.ScaleTo(1.5f, .5f).With(Eases.OutCubic)).Join(flash.FadeTo(0, .5f).With(Eases.InQuad))
            .Wait(.2f).Call(done).For(flash));
        flash.Destroy();
    }

    /// <summary>Hammers fly from the dialog that gave them to the others.</summary>
    public Task ShowAmmoCollectionAnimationAsync(Vector2 from, int count) => Awaitable.FromCallback(done =>
    {
        // With nothing to fly, done must still be called, or the awaiting caller would never go
        // on.
        if (count < 1)
            done();
        else
            AnimationManager.I.ShowItemCreditAnim(static () => new Sprite("events/hammer") { Size = new Vector2(84) }, AmmoUi.Hammer, from, count, new() { animTime = .4f, gapTime = .5f }, static () => { }, done);
    });

    /// <summary>
    /// Takes over the bomb and destroys it at the end, so callers must not use the node afterwards.
    /// For null it completes at once.
    /// </summary>
    private Task Shrink(Node? bomb) => Awaitable.FromCallback(done =>
    {
        if (bomb == null)
            done();
        else
            bomb.ScaleTo(0, BombSeconds).With(Eases.InBack).OnDone(() =>
            {
                bomb.Destroy();
                done();
            });
    });

    /// <summary>
    /// Looks up the slot in the data; an id that is not found there passes a null slot.
    /// </summary>
    private void RemoveChest(string id) => ChestLayout.DestroyChest(id, Island.Chests.FirstOrDefault(chest => chest.ChestId == id)?.UiSlotId);

    private sealed class Flash : Node
    {
        protected override Caching Caching => Caching.Picture;

        /// <summary>
        /// Opacity falls from FF in the centre through F0, B0 and 50 to 00 at the rim, so the disc
        /// shows no hard edge.
        /// </summary>
        protected override void Draw(SKCanvas canvas) => canvas.Disc(Width / 2, Height / 2, Width / 2,
            Fill.Radial(.5f, .5f, .5f, (0, 0xFFFFFBE6), (.25f, 0xF0FFD25E), (.5f, 0xB0F0803C), (.75f, 0x50802818), (1, 0x00401010)));
    }
}
