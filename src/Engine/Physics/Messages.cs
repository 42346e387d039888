namespace Murrel;

/// <summary>A component that hears when something comes into a trigger: on the object of either collider, or of its body.</summary>
public interface ITriggerEnter
{
    void TriggerEnter(Collider other);
}

/// <summary>The same when it moves out. Nobody hears of what is removed or switched off inside.</summary>
public interface ITriggerExit
{
    void TriggerExit(Collider other);
}

/// <summary>A component that hears of the first touch of two solid things.</summary>
public interface IContactEnter
{
    void ContactEnter(Contact contact);
}

/// <summary>The same in each later step, as long as they touch.</summary>
public interface IContactStay
{
    void ContactStay(Contact contact);
}

/// <summary>What is touched, the body that carries it or null, and the first point where.</summary>
public readonly record struct Contact(Collider Other, Body? Body, Vector3 Point);
