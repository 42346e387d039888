namespace Ostrel.Core.Data.Abstractions;

// The skeleton of a general application: sessions, timers, states, logs, profiles. The game itself does not use it; a scene that
// holds one of its components gets what it does.

public interface ISerializable
{
    void Load();
    void Save();
}

public interface IDataOwner<T>
{
    T Data { set; }
    void ResetData();
}

public interface ISaveSerializable;

public interface ISettingsSerializable;

public interface ISerializationModel;

public interface IManager;

/// <summary>Something that begins, ends and has values in between.</summary>
public interface ISession
{
    DataTypes.DualDictionary Values { get; }
    void StartSession();
    void EndSession();
}

/// <summary>An asset with state that can be put back.</summary>
public abstract class DataObject : OstrelDataAsset
{
    public abstract void ResetData();
}
