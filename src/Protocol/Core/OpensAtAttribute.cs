namespace Ruzizezare.Protocol.Core;

/// <summary>Says, on a feature's table, at which level the feature opens to the player. <see cref="UnlockLevelConfig"/> has the last word.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OpensAtAttribute(FeatureType feature, int level) : Attribute
{
    public FeatureType Feature => feature;

    public int Level => level;
}
