namespace Ruzizezare.Client.Ui;

/// <summary>Wants to bring itself up to date whenever the group that it stands in shows.</summary>
public interface IObjectGroupItem
{
    void InitializeIObjectGroupItem();
}

/// <summary>Tells all items in it, hidden ones too, that it shows.</summary>
public class ObjectGroupHandler : Node
{
    protected override void OnEnable()
    {
        base.OnEnable();
        foreach (var item in FindAll<IObjectGroupItem>().ToArray())
            Stage.Log.Guard((Node)item, "bringing up to date", item.InitializeIObjectGroupItem);
    }
}
