using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Table;

/// <summary>A gift on its way over the table: the giver shows it, it flies to the other player and stays at his picture.</summary>
internal sealed class GiftHandler : Sprite
{
    private const float ShowSeconds = .35f, HoldSeconds = .4f, FlightSeconds = .8f, SettleSeconds = .5f;
    private const float Bow = 200, LargeScale = 1.25f, FlyingScale = .8f, ArrivedScale = .6f, RestingScale = .5f;

    public GiftHandler(string picture) : base(picture)
    {
        Size = new Vector2(96);
        Scale = Vector2.Zero;
    }

    /// <param name="landed">It lies at the receiver's now, where only one gift has room.</param>
    public void Fly(Node sender, Node receiver, Vector2 rest, Action landed)
    {
        WorldPosition = sender.WorldPosition;
        // In a bow beside the two players.
        var way = (sender.WorldPosition + receiver.WorldPosition) / 2 + new Vector2(Bow, 0);
        AudioManager.I.PlayEffect(AudioClipNames.swoosh);
        var journey = new Sequence()
            .Append(this.ScaleTo(LargeScale, ShowSeconds).With(Eases.OutBack)).Wait(HoldSeconds)
            .Append(this.FollowTransform(receiver, way, FlightSeconds))
            .Join(this.ScaleTo(FlyingScale, FlightSeconds).With(Eases.Linear))
            .Append(this.ScaleTo(ArrivedScale, SettleSeconds).With(Eases.OutQuart))
            .Call(landed)
            .Append(this.MoveInWorld(receiver.WorldPosition + rest * receiver.WorldScale, SettleSeconds).With(Eases.OutQuart))
            .Join(this.ScaleTo(RestingScale, SettleSeconds).With(Eases.OutQuart));
        journey.For(this);
    }

    /// <summary>The players sit elsewhere now.</summary>
    public void LieAt(Node receiver, Vector2 rest)
    {
        Stage.Tweens.KillAll(this);
        Scale = new Vector2(RestingScale);
        WorldPosition = receiver.WorldPosition + rest * receiver.WorldScale;
    }
}
