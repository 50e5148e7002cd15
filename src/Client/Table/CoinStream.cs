using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Table;

/// <summary>Money on its way across the screen: a handful of coins, one after another, in a narrow fan.</summary>
internal sealed record CoinStream
{
    public const int Coins = 10;

    private const float Size = 44, Scatter = 10, FirstAfter = .1f;

    public string Picture { get; init; } = "coin";
    public float Seconds { get; init; } = .3f;
    public float StartScale { get; init; } = 1;
    public float EndScale { get; init; } = .5f;

    public int Count { get; init; } = Coins;

    /// <summary>Seconds from one coin to the next.</summary>
    public float Apart { get; init; } = 1f / Coins;

    /// <summary>How far the ways part from each other.</summary>
    public float Fan { get; init; } = 10;

    /// <summary>A coin sets out; the first one is number 1.</summary>
    public Action<int>? Left { get; init; }

    public Action<int>? Landed { get; init; }

    /// <summary>Lets the coins fly between two places of the world. They live in the layer, and go with it.</summary>
    public void Fly(Node layer, Vector2 origin, Vector2 target)
    {
        for (var i = 0; i < Count; i++)
        {
            var number = i + 1;
            var coin = new Sprite(Picture) { Size = new Vector2(Size), Active = false, Scale = new Vector2(StartScale) };
            layer.Children.Add(coin);
            coin.WorldPosition = origin + new Vector2((layer.Stage.Random.NextSingle() * 2 - 1) * Scatter, 0);
            var (sin, cos) = MathF.SinCos(i * 2 * MathF.PI / Count);
            coin.MoveAnimation(target, (origin + target) / 2 + Fan * new Vector2(cos, sin), Seconds, EndScale)
                .Delay(FirstAfter + i * Apart)
                .OnStart(() =>
                {
                    coin.Active = true;
                    Left?.Invoke(number);
                })
                .OnDone(() =>
                {
                    coin.Destroy();
                    AudioManager.I.PlayEffect(AudioClipNames.coinAdded);
                    Landed?.Invoke(number);
                });
        }
    }
}
