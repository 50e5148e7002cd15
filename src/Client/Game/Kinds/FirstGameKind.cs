using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>The games in which a new player learns to play. They cost nothing, and what they teach comes to an end.</summary>
internal sealed class FirstGameKind : GameKind
{
    public override bool CanBeLeft => false;

    public override bool IsAgainstPeople => false;

    public override bool HasAdvertAtEnd => false;

    public override void PlayNext(GameConfiguration last) => GoBack();
}
